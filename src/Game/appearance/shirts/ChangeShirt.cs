namespace Sevens.Appearance;

/// <summary>Two buttons that change between the first and the second shirt of the home side, and of its opponent if wanted.</summary>
public sealed class ChangeShirt : Component
{
    public skinner player = null!;
    public skinner opponent = null!;
    public bool changeOpponent;
    public SceneObject? container;

    /// <summary>Among the switchers of a panel, from the left.</summary>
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
