namespace Sevens.Economy;

/// <summary>One drink in the bag.</summary>
public sealed partial class IconEnergyItemHandler : StoreCard
{
    private const int EnergyIcon = 2; // of the question's card

    public string productID = "";

    public void SetProductID(string id) => productID = id;

    /// <summary>Shows the energy that it gives.</summary>
    public void SetText(int c)
    {
        coinsValue = c;
        coins?.Text = c.ToString();
    }

    public override void OnClick()
    {
        EventManager.TriggerEvent(GameEvents.TapButton);
        if (IsRefused())
            return;
        LoadMultipleScenes.Current?.ConfirmPopUp(nameof(PopUpUIID.popupYesNoRight), Use, image?.Sprite, IconItemHandler.state_type.toBuy,
            currentBackground, coinsValue, EnergyIcon, nameOrKey, Texts.Get("drink"), Texts.Get("are you sure"));
    }

    /// <summary>At full energy a drink would be wasted: says so, and keeps it.</summary>
    private static bool IsRefused()
    {
        bool isRefused = PlayerSaveData.Instance.HasFullEnergy();
        if (isRefused)
            LoadMultipleScenes.Current?.Tell(Texts.Get("energy/no thirst"));
        return isRefused;
    }

    /// <summary>Drinks it and closes the bag.</summary>
    public void Use()
    {
        if (IsRefused())
            return;
        var record = PlayerSaveData.Instance;
        record.AddEnergy(EnergyDrinkType.HealOf(Object.GetAbove<ToolDrinkItemCreator>()!.types, productID));
        record.QuitEnergyItem(productID);
        EventManager.TriggerEvent(GameEvents.UpdateEnergy);
        EventManager.TriggerEvent(GameEvents.UpdateDrinkItems);
        record.Save();
        EventManager.TriggerEvent(GameEvents.SfxAddEnergy);
        EventManager.TriggerEvent(GameEvents.AddEnergy);
        LoadMultipleScenes.Current?.ClosePopUp();
    }
}
