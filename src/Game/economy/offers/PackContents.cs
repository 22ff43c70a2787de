namespace Sevens.Economy;

/// <summary>The lines of a pack. Granting takes two steps, so that the caller can store all of it in one save before anything is shown.</summary>
public sealed class PackContents(string packID, string folder = PackContents.Folder)
{
    public const string Folder = "IconsData/packs";

    public IReadOnlyList<PackCustomization> Lines { get; } = UtilsTools.ReadItems<PackCustomization>($"{folder}/{packID}");

    /// <summary>Puts every line into the save record, without saving.</summary>
    public void Write()
    {
        var record = PlayerSaveData.Instance;
        record.packsBuyed.Add(packID);
        foreach (var line in Lines)
        {
            switch (ItemId.Kind(line.itemID))
            {
                case "coins":
                    record.AddHardCoins(Math.Max(0, line.hard));
                    record.AddCoins(Math.Max(0, line.soft));
                    break;
                case "drinks":
                    record.AddEnergyItem(line.drinkID, line.drinkCuantity, save: false);
                    break;
                case var kind when kind is "balls" or "stadiums" || ItemId.IsAccessory(line.itemID):
                    Wardrobe.Wear(line.itemID, save: false);
                    break;
            }
        }
    }

    /// <summary>Lets the purse, the bag, the figures and the grids show what was written.</summary>
    public void Announce()
    {
        Purchases.AnnounceMoney(Lines.Sum(static line => line.soft), Lines.Sum(static line => line.hard));
        EventManager.TriggerEvent(GameEvents.UpdateDrinkItems);
        foreach (var line in Lines.Where(static line => ItemId.IsAccessory(line.itemID)))
            GlobalFlags.SetFlag(GlobalFlags.flagtype.accessoryChanged, ItemId.Kind(line.itemID));

        GetSavedData.SetAccessoriesData();
        Scenes.FindAll<RefreshPlayerSkinner>().ForEach(static figure => figure.OnClick());
        Scenes.FindAll<ToolItemCreator>().ForEach(static grid => grid.Reload());
        foreach (var grid in Scenes.FindAll<ManagItemCreator>().Where(static grid => grid.type != ManagItemCreator.Country))
            grid.OnAccessoryClick();
    }
}
