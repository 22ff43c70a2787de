namespace Sevens.Economy;

/// <summary>When a pack is offered. The list's order is the order of the offers. From "content/IconsData/packsSettings.json".</summary>
public sealed class PackSettings
{
    public const string List = "IconsData/packsSettings";

    /// <summary>Such as "pack001".</summary>
    public string packID = "";

    /// <summary>How long the offer lasts. 0: it never shows; below 0: it never ends.</summary>
    public int timeInMinutes;

    /// <summary>For the store; the game shows the store's price text.</summary>
    public float price;

    /// <summary>The lowest level for the offer.</summary>
    public int level;

    /// <summary>Matches until it is offered, and between the times that it opens by itself.</summary>
    public int matches;

    public int discount;

    /// <summary>Its id in the web shop.</summary>
    public string fenrimoID = "";

    public static string PopUpOf(string packID) => packID.Replace("pack", "popupPack");

    public static string ProductOf(string packID) => TavrelBack.IAP_ROOT + packID.Replace("pack", "pack.");

    /// <summary>Reads the list, tells the save record its length, and returns the pack on offer; null if the saved number is beyond the list.</summary>
    public static PackSettings? Current(string list = List)
    {
        var packs = UtilsTools.ReadItems<PackSettings>(list);
        PlayerSaveData.Instance.SetPacksCuantity(packs.Count);
        return packs.ElementAtOrDefault(PlayerSaveData.Instance.actualPack);
    }
}
