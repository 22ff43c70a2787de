namespace Sevens.Appearance;

/// <summary>Two buttons that switch the home side between its first and second kit, and optionally the opponent too.</summary>
public sealed class ChangeShirt : Component
{
    public skinner player = null!;
    public skinner opponent = null!;
    public bool changeOpponent;
    public SceneObject? container;

    /// <summary>Position among the panel's selectors, from the left.</summary>
    public int place = 1;

    public void ChangeShirtUp() => Change(static kit => kit == 1 ? 0 : 1);

    public void ChangeShirtDown() => Change(static kit => kit == 0 ? 1 : 0);

    private void Change(Func<int, int> next)
    {
        var settings = matchData.Instance;
        if (changeOpponent)
            Wear(opponent, settings.awayTeam, settings.awayTeam.camiseta == 1 ? 0 : 1);
        Wear(player, settings.homeTeam, next(settings.homeTeam.camiseta));
        OwnTeam.ChosenKit = settings.homeTeam.camiseta;
        EventManager.TriggerEvent(GameEvents.MoveSelection);
    }

    private static void Wear(skinner figure, matchData.Team team, int kit)
    {
        team.camiseta = kit;
        figure.changeCamiseta(kit, team.country!);
    }
}
