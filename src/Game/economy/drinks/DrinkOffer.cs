namespace Sevens.Economy;

/// <summary>A card that sells drinks for coins or bills.</summary>
public abstract class DrinkOffer : StoreCard
{
    public override void OnClick() => AskToBuy(PopUpUIID.popupYesNoRight, Buy);

    public void Buy()
    {
        animator?.Play();
        Money.Pay(coinsValue, isHardCurrency);
        Equip(1);
        EventManager.TriggerEvent(GameEvents.LockerComprado);
        EventManager.TriggerEvent(GameEvents.UpdateDrinkItems);

        // A player who came here for lack of energy goes straight on to the bag, and from there back to his match.
        if (!GlobalFlags.CheckFlag(GlobalFlags.flagtype.noEnergyPressedPlay, ""))
        {
            Scenes.Find<NotificationPopUp>()?.Announce("energy/in bag", "Icons/suitcase");
            return;
        }

        GlobalFlags.UnSetFlag(GlobalFlags.flagtype.noEnergyPressedPlay, "");
        LoadMultipleScenes.Current?.SwapPopUp(PopUpUIID.popupOutOfEnergy);
    }

    /// <summary>Puts the drinks into the bag and saves.</summary>
    /// <param name="save">0 does nothing.</param>
    public void Equip(int save)
    {
        if (save == 0)
            return;
        AddDrinks();
        PlayerSaveData.Instance.Save();
    }

    protected abstract void AddDrinks();
}
