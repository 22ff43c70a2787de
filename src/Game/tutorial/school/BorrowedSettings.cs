namespace Sevens.Tutorial;

/// <summary>The tutorial plays with its own kits, match length and difficulty. This puts the player's choices back when the scene ends.</summary>
public sealed class BorrowedSettings : Component
{
    private (int HomeKit, int AwayKit, matchData.Duration Duration, matchData.Difficulty Difficulty) chosen;

    // The match overwrites them in its first frame, which comes after every creation hook.
    protected override void OnCreated()
    {
        var settings = matchData.Instance;
        chosen = (settings.homeTeam.camiseta, settings.awayTeam.camiseta, settings.duration, settings.difficulty);
    }

    protected override void OnDestroyed()
    {
        // The singleton is gone when the program quits.
        if (matchData.Instance is { } settings)
            (settings.homeTeam.camiseta, settings.awayTeam.camiseta, settings.duration, settings.difficulty) = chosen;
    }
}
