namespace Sevens.Appearance;

/// <summary>Two buttons that switch the player's team between its first and second kit, and optionally the opponent too.</summary>
public sealed class ChangeShirt : Component
{
    public skinner player = null!;
    public skinner opponent = null!;
    public bool changeOpponent;

    public void ChangeShirtUp() => Change(static kit => kit == 1 ? 0 : 1);

    public void ChangeShirtDown() => Change(static kit => kit == 0 ? 1 : 0);

    private void Change(Func<int, int> next)
    {
        if (changeOpponent)
        {
            var rival = matchData.Instance.awayTeam;
            rival.camiseta = rival.camiseta == 1 ? 0 : 1;
            opponent.changeCamiseta(rival.camiseta, rival.country!);
        }

        Choose(next(OwnTeam.Kit));
    }

    public void Choose(int kit)
    {
        OwnTeam.ChosenKit = kit;
        player.changeCamiseta(kit, OwnTeam.Country);
        EventManager.TriggerEvent(GameEvents.MoveSelection);
    }
}
