namespace Sevens.App;

/// <summary>Something to buy, as the lists of shop and wardrobe have it.</summary>
public class IconCustomization
{
    /// <summary>The save record knows by it what the player has.</summary>
    public string itemID = "";

    /// <summary>0: everybody has it.</summary>
    public int coins;

    public int background;

    /// <summary>What is paid with: 0 coins, 1 bills, -1 nothing.</summary>
    public int coinIcon;

    public int extraIcon;
    public string description = "";
    public int extraState;
}
