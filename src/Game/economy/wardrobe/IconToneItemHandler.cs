namespace Sevens.Economy;

/// <summary>A skin tone or hair colour on its strip. Tones cost nothing; the one under the marker is worn.</summary>
public sealed partial class IconToneItemHandler : StoreCard
{
    public const string Skin = "colorSkin", Hair = "colorHair";

    public ScrollView? scroll;
    public PlayerRotations? playerRotations;

    public void SetScroll(ScrollView? view) => scroll = view;

    /// <param name="hex">Six digits, without "#".</param>
    public void setColor(string hex) => button!.Face!.Color = Color.Parse("#" + hex);

    public override void SetCoins(int c)
    {
        base.SetCoins(c);
        if (c == Worn)
            coins?.Say("Equipped");
    }

    /// <summary>Does nothing: the strip scrolls a clicked cell to its marker.</summary>
    public override void OnClick() { }

    public void OnSelect()
    {
        var grid = Object.GetAbove<ToneItemCreator>()!;
        foreach (var tone in grid.items)
            PlayerSaveData.Instance.states[tone.itemID] = PlayerSaveData.state_type.owned;
        if (ItemId.Kind(itemID) is not (Skin or Hair))
        {
            PlayerSaveData.Instance.Save();
            return;
        }

        Wardrobe.Wear(itemID);
        (playerRotations ?? Scenes.Find<PlayerRotations>())?.Rotate(ItemId.Kind(itemID) == Skin ? "skin" : "hair1");
        grid.findFigure()?.DressAsCaptain();
    }
}
