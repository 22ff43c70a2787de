namespace Sevens.Menus;

/// <summary>Forgets the sides of a sofa match: seat 0 plays at home, nobody else plays.</summary>
public sealed class ResetPlayerControllers : Component
{
    public void OnClick() => matchData.Instance.playersTeam = [matchData.playerTeam.home, default, default, default];
}
