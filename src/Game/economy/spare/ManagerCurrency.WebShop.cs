/*
 * Hands over a web shop pack and gives the menu back its navigation when that shop closes.
 */
namespace Sevens.Economy;

// A pack that was paid for in the web shop.
public sealed partial class ManagerCurrency
{
    public string packResourcesJsonURL = PackContents.Folder;

    public static bool areAccessory(string itemID) => ItemId.IsAccessory(itemID);

    public static void SetAccessoriesData() => GetSavedData.SetAccessoriesData();

    public void BuyPack(string packID)
    {
        var contents = new PackContents(packID, packResourcesJsonURL);
        contents.Write();
        // Write only changes the record in memory, so the save comes before anything is announced;
        // a failure while showing the goods then cannot lose them.
        Record.Save();
        Scenes.Find<buttonPackChecker>()?.SwitchOff();
        contents.Announce();
        LoadMultipleScenes.Current?.ClosePopUp();
    }

    public void OnShopClosed()
    {
        fenrimoShopOpenContainer?.Active = false;
        NavigableButttonManager.Instance.Enable(true);
    }
}
