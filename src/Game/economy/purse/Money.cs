namespace Sevens.Economy;

/// <summary>Gives coins, bills and energy, saves them and raises the events that animate the purse; and takes payments.</summary>
public static class Money
{
    private static PlayerSaveData Record => PlayerSaveData.Instance;

    public static bool IsPurseShown => EventManager.CheckActive(ManagerCurrency.BillsListener);

    public static void GiveCoins(int amount)
    {
        Record.AddCoins(amount);
        Announce(GameEvents.AddCoins);
    }

    public static void GiveBills(int amount)
    {
        Record.AddHardCoins(amount);
        Announce(GameEvents.AddHardCoins);
    }

    public static void GiveEnergy(int amount)
    {
        Record.AddEnergy(amount);
        EventManager.TriggerEvent(GameEvents.UpdateEnergy);
        Announce(GameEvents.AddEnergy);
    }

    /// <summary>Raises the event of a grant that is in the record already. On a screen without a purse it confirms the coins and saves by itself.</summary>
    public static void Announce(string grantEvent)
    {
        EventManager.TriggerEvent(grantEvent);
        if (IsPurseShown)
            return;
        if (grantEvent == GameEvents.AddCoins)
            Record.ConfirmCoins();
        Record.Save();
    }

    public static bool CanPay(int price, bool inBills) => (inBills ? Record.hardCoins : Record.coins) >= price;

    /// <summary>Does not save: the caller stores the payment together with the goods.</summary>
    public static void Pay(int price, bool inBills)
    {
        if (inBills)
            Record.UseHardCoins(price);
        else
            Record.UseCoins(price);
    }

    /// <summary>Shows "not enough coins", and offers the shop.</summary>
    public static void OfferShop(PopUpUIID popUp, Action moreCoins) =>
        LoadMultipleScenes.Current?.ConfirmPopUp(popUp.ToString(), moreCoins, buttonText: Texts.Get("go to store"), description: Texts.Get("no enough coins"));
}
