namespace Sevens.Menus;

/// <summary>Gives a menu's <see cref="GamePlayer"/> his team. Our menus show bare models, which need none.</summary>
public sealed class setTeamForMenu : Component
{
    public int Team;

    protected override void OnFirstFrame() => Object.Get<GamePlayer>()!.SetTeam(Team, 0, true);
}
