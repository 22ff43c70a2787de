namespace Sevens.Connection;

/// <summary>What the cloud holds of a captain. Either half may be missing or unreadable.</summary>
internal sealed class CloudCopy
{
    public CloudCopy(string? progress, string? profile)
    {
        Progress = progress;
        Record = PlayerSaveData.FromCloud(progress);
        Profile = StrangerProfile.Read(profile);

        // The two are uploaded one after the other, and a game may be killed in between: then the progress is right.
        // Only the progress of an older game leaves these to the profile.
        if (Record is { version.IsNumbered: true } save && Profile is { } shown)
        {
            shown.displayName = save.name;
            shown.country = save.country;
            shown.lvl = save.lvl;
            shown.currentXP = save.currentXP;
            shown.win = save.win;
            shown.lose = save.lose;
            shown.draw = save.draw;
        }
    }

    public string? Progress { get; }
    public PlayerSaveData? Record { get; }

    /// <summary>The public profile, cleaned.</summary>
    public PlayerInfoAux? Profile { get; }
}
