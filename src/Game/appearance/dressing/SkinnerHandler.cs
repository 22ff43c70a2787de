namespace Sevens.Appearance;

/// <summary>Shows the player's captain in the shirt of his country as soon as a menu has somebody to dress.</summary>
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
