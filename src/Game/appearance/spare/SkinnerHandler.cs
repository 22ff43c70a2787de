namespace Sevens.Appearance;

/// <summary>Waits for a footballer to appear in the menu, then dresses him as the captain in the kit of the player's country.</summary>
public sealed class SkinnerHandler : Component
{
    private skinner? skin;

    protected override void OnFirstFrame() => matchData.Instance.homeTeam.Country = PlayerSaveData.Instance.GetCountry();

    protected override void OnFrame()
    {
        if (skin.Exists())
            return;
        skin = Scenes.Find<skinner>();
        var team = matchData.Instance.homeTeam;
        skin?.InitialTeamSelect(team.country!, team.camiseta, team.camisetaArquero);
    }
}
