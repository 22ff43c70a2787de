namespace Sevens.Economy;

/// <summary>Moves the coins won in a match into the purse. They are pending until then, so that an advert can double them.</summary>
public sealed class EarnCoins : Component
{
    public void EarnedCoins() => Money.Announce(GameEvents.AddCoins);
}
