namespace Sevens.Economy;

/// <summary>
/// The card of something that the captain wears. A press puts an owned item on or takes it off; an item for sale is tried on and offered.
/// The yes/no pop-ups show one as a plain picture of what is bought.
/// </summary>
public sealed partial class IconItemHandler : StoreCard
{
    /// <summary>The value of <c>save</c> that only shows an item on the figure.</summary>
    public const int Preview = -1;

    /// <summary>Not the numbers of <see cref="PlayerSaveData.state_type"/>.</summary>
    public enum state_type { toBuy, watchAd, equipped, owned, none }

    /// <summary>Further picture slots, for pictures of another shape.</summary>
    public Image[] otherImages = [];

    /// <summary>The slot in use: 0 is <see cref="StoreCard.image"/>, k the k-th of <see cref="otherImages"/>.</summary>
    public int imageType;

    public state_type state;
    public PlayerRotations? playerRotations;

    private ToolItemCreator Grid => Object.GetAbove<ToolItemCreator>()!;

    /// <summary>A card's state for what the save record says of its item.</summary>
    public static state_type StateOf(string id) => Wardrobe.StateOf(id) switch
    {
        PlayerSaveData.state_type.owned => state_type.owned,
        PlayerSaveData.state_type.watch_video => state_type.watchAd,
        PlayerSaveData.state_type.equiped => state_type.equipped,
        _ => state_type.toBuy,
    };

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        otherImages = [.. new[] { Part(it, "picture 1"), Part(it, "picture 2") }.Select(slot => slot?.Get<Image>()).OfType<Image>()];
    }

    /// <summary>The key of the word for a press on what is worn. A cheer is nothing to take off.</summary>
    public string TakeOffKey => ItemId.Kind(itemID) == "cheer" ? "captain/forget" : "remove";

    public void SetRotations(PlayerRotations? rotations) => playerRotations = rotations;

    public override void SetImage(Sprite? sprite)
    {
        if (imageType <= otherImages.Length)
            Show(image, imageType == 0 ? sprite : null);
        for (int i = 0; i < otherImages.Length; i++)
            Show(otherImages[i], i + 1 == imageType ? sprite : null);
    }

    /// <summary>Takes on a state with its background, marks and label.</summary>
    /// <param name="price">With <paramref name="currency"/>, shown only while the item is for sale.</param>
    public void ShowState(state_type shown, int price = 0, int currency = NoIcon)
    {
        state = shown;
        SetBackground(shown switch { state_type.toBuy => 0, state_type.equipped => 1, state_type.watchAd => 2, _ => 3 });
        SetExtraIcon(shown == state_type.watchAd ? 0 : NoIcon);
        SetCoins(shown switch { state_type.toBuy => price, state_type.equipped => Worn, state_type.watchAd => 0, _ => Owned });
        SetCoinsIcon(shown == state_type.toBuy ? currency : NoIcon);
        if (shown == state_type.equipped)
            coins?.Say(TakeOffKey);
    }

    public override void OnClick()
    {
        Grid.selectedItem = itemID;
        if (state != state_type.toBuy)
        {
            Equip(0);
            return;
        }

        Equip(Preview);
        AskToBuy(PopUpUIID.popupYesNoRight, Buy, state, ItemId.Kind(itemID) == "cheer" ? 1 : 0);
        PopUpSelectButtonHandler.Top?.Object.Get<Mirror>()?.Show(Grid.Figure);
    }

    public void Buy()
    {
        animator?.Play();
        Money.Pay(coinsValue, isHardCurrency);
        Equip(0);
        EventManager.TriggerEvent(GameEvents.LockerComprado);
        PlayerProgressData.SetPreCustomization();
    }

    /// <summary>Puts the item on, or takes it off if it is the one worn.</summary>
    /// <param name="save">0 records the change; <see cref="Preview"/> only shows it.</param>
    public void Equip(int save)
    {
        string kind = ItemId.Kind(itemID);
        bool takesOff = Wardrobe.StateOf(itemID) == PlayerSaveData.state_type.equiped;
        if (save != Preview)
        {
            if (takesOff)
                Wardrobe.TakeOff(kind);
            else
                Wardrobe.Wear(itemID);
            foreach (var card in Grid.items.Where(card => ItemId.Kind(card.itemID) == kind))
                setOwned(card);
            ShowState(takesOff ? state_type.owned : state_type.equipped);
        }

        if (!ItemId.IsAccessory(itemID))
            return;
        playerRotations?.Rotate(kind);
        if (takesOff)
            Grid.PutBack();
        else
            Grid.TryOn(itemID);
    }

    /// <summary>Shows a card whose item was worn as merely owned. <see cref="Wardrobe"/> changes the record.</summary>
    public static void setOwned(IconItemHandler item)
    {
        if (item.state == state_type.equipped)
            item.ShowState(state_type.owned);
    }
}
