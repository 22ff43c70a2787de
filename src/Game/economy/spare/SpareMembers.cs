namespace Sevens.Economy;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class IconItemHandler
{
    public void SetState(int value) => state = (state_type)value;

    public void SetImageType(int type) => imageType = type;
}

public sealed partial class IconEnergyItemHandler
{
    public int productCuantity;

    public void SetProductCuantity(int count) => productCuantity = count;
}

public sealed partial class IconEnergyStoreItemHandler
{
    public void SetProductID(string id) => productID = id;

    public void SetProductCuantity(int count) => productCuantity = count;
}

public abstract partial class CatalogGrid<TRecord, TCard>
{
    private const int RecordsInNewCatalog = 16;

    /// <summary>Authoring aid: writes a list of default records to "Resources" in the data folder, to start a new catalogue from.</summary>
    public void SaveData()
    {
        var lines = Enumerable.Repeat(JsonRecord.Write(new IconCustomization()), RecordsInNewCatalog);
        DataFiles.Replace($"Resources/{resourcesJsonURL}.json", $"{{\"array\":[\n{string.Join("\n,\n", lines)}\n]}}\n");
    }
}

public sealed partial class Pack
{
    public static bool areAccessory(string itemID) => ItemId.IsAccessory(itemID);

    public static void SetAccessoriesData() => GetSavedData.SetAccessoriesData();
}

public sealed partial class SurpriseHandler
{
    /// <summary>Grants a gift of the shown kind at once, without the advert and the second pop-up.</summary>
    public void ConfirmReward()
    {
        DrawAmount();
        SurpriseRewardHandler.Give(selected, reward);
    }
}

public sealed partial class IconManagementHandler
{
    public void SetState(int value) => state = (IconItemHandler.state_type)value;
}

public sealed partial class IconToneItemHandler
{
    public void SetRotations(PlayerRotations? rotations) => playerRotations = rotations;

    /// <summary>Only changes what the card shows.</summary>
    public static void setOwned(IconToneItemHandler item)
    {
        item.SetBackground(3);
        item.SetExtraIcon(NoIcon);
        item.SetCoins(Owned);
        item.SetCoinsIcon(NoIcon);
    }
}
