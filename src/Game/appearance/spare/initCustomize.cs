namespace Sevens.Appearance;

/// <summary>Dresses a footballer whom nobody else dresses, such as one who warms up in the background. He needs a <see cref="GamePlayer"/>.</summary>
public sealed class initCustomize : Component
{
    private const float SecondsUntilDressed = 0.4f;

    /// <summary>Removes this component and its object's skinner shortly after dressing; the look stays.</summary>
    public bool destroyAfter = true;

    public bool randomSetup = true;

    /// <summary>Dresses him as the home captain each time it is enabled.</summary>
    public bool onEnableSetup;

    protected override void OnEnabled()
    {
        if (onEnableSetup)
            SetupSkin(forceHome: true);
    }

    protected override void OnFirstFrame() => SetupSkin(forceHome: false);

    public void SetupSkin(bool forceHome)
    {
        var settings = matchData.Instance;
        int side = Object.Get<GamePlayer>()!.team;
        var team = forceHome || side == 0 ? settings.homeTeam : settings.awayTeam;
        if (Object.GetBelow<skinner>() is { } dresser)
        {
            if (randomSetup && !forceHome)
                dresser.InitialSetupRand(side, team.camiseta, settings.homeTeam.camisetaArquero);
            else
                dresser.InitialSetup(team.country!, team.camiseta, team.camisetaArquero, null, 5, 0);
        }

        if (destroyAfter)
        {
            Object.Get<skinner>()?.Destroy(SecondsUntilDressed);
            Destroy(SecondsUntilDressed);
        }
    }
}
