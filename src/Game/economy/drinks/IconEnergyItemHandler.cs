namespace Sevens.Economy;

/// <summary>One drink in the bag.</summary>
public sealed class IconEnergyItemHandler : StoreCard
{
    private const int EnergyIcon = 2; // of the question's card

    public string productID = "";
    public int productCuantity;

    public void SetProductID(string id) => productID = id;

    public void SetProductCuantity(int count) => productCuantity = count;

    /// <summary>Shows the energy that it gives.</summary>
    public void SetText(int c)
    {
        coinsValue = c;
        coins?.Text = c.ToString();
    }

    public override void OnClick()
    {
        LoadMultipleScenes.Current?.ConfirmPopUp(nameof(PopUpUIID.popupYesNoRight), Use, image?.Sprite, IconItemHandler.state_type.toBuy,
            currentBackground, coinsValue, EnergyIcon, "", Texts.Get("drink"), Texts.Get("are you sure"));
        EventManager.TriggerEvent(GameEvents.TapButton);
    }

    /// <summary>Drinks it and closes the bag. At full energy it is used up all the same.</summary>
    public void Use()
    {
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
