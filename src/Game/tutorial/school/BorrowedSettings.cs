namespace Sevens.Tutorial;

/// <summary>The tutorial plays with its own match length and kit for the opponents. This puts the player's choices back when the scene ends.</summary>
public sealed class BorrowedSettings : Component
{
    private (int AwayKit, matchData.Duration Duration) chosen;

    // The match overwrites them in its first frame, which comes after every creation hook.
    protected override void OnCreated()
    {
        var settings = matchData.Instance;
        chosen = (settings.awayTeam.camiseta, settings.duration);
    }

    protected override void OnDestroyed()
    {
        // The singleton is gone when the program quits.
        if (matchData.Instance is { } settings)
        {
            settings.awayTeam.camiseta = chosen.AwayKit;
            settings.duration = chosen.Duration;
        }
    }
}
