namespace Sevens.Economy;

/// <summary>
/// What all cards of shop and wardrobe share: a price, a picture, a name, and lists of marks of which at most one is shown.
/// A card may lack any of its parts.
/// </summary>
public abstract class StoreCard : Component
{
    // Values of SetCoins that are states, not prices.
    public const int Owned = -1, Worn = -2;

    // Values of SetCoinsIcon.
    public const int NoIcon = -1, CoinsIcon = 0, BillsIcon = 1;

    /// <summary>The value of <see cref="SetExtraState"/> for an offer of the day.</summary>
    public const int LimitedState = 2;

    public SceneObject?[] background = [];

    /// <summary>The price, or the state in words.</summary>
    public Label? coins;

    /// <summary>The price last shown, or <see cref="Owned"/> or <see cref="Worn"/>.</summary>
    public int coinsValue;

    public SceneObject?[] coinIcon = [];
    public SceneObject?[] extraIcon = [];
    public SceneObject?[] extraStateBackground = [];
    public SceneObject?[] extraStateIcon = [];
    public Label? description;
    public Button? button;
    public string itemID = "";
    public Image? image;

    /// <summary>Plays on a purchase.</summary>
    public Bump? animator;

    /// <summary>The price is in bills.</summary>
    public bool isHardCurrency;

    public int currentBackground;
    public int currentCoinsIcon;

    /// <summary>Kept for the question, also by a card that has no label for it.</summary>
    protected string nameOrKey = "";

    /// <summary>
    /// Makes a card of a part of a screen file. It finds its pieces by name: "cost", "description", "picture",
    /// and "background 0", "coin icon 0", "extra icon 0", "extra state 0" with their higher numbers.
    /// </summary>
    public static T AddTo<T>(SceneObject it) where T : StoreCard, new() => it.Add<T>(card =>
    {
        card.FindParts(it);
        card.button?.Clicked.Bind<StoreCard>(card, static card => card.OnClick());
    });

    /// <summary>As <see cref="AddTo"/>, for the template of a grid.</summary>
    public static RectTransform Template<T>(SceneObject it) where T : StoreCard, new() => (RectTransform)AddTo<T>(it).Transform;

    protected virtual void FindParts(SceneObject it)
    {
        button = it.GetBelow<Button>(hidden: true);
        coins = Part(it, "cost")?.Get<Label>();
        description = Part(it, "description")?.Get<Label>();
        image = Part(it, "picture")?.Get<Image>();
        background = Numbered(it, "background");
        coinIcon = Numbered(it, "coin icon");
        extraIcon = Numbered(it, "extra icon");
        extraStateBackground = Numbered(it, "extra state");
        extraStateIcon = Numbered(it, "extra state icon");
        description?.WrapsIfTight = true;
        animator = image?.Object.Add<Bump>();
    }

    /// <summary>A piece by its name, at any depth; null when the card has none.</summary>
    public static SceneObject? Part(SceneObject it, string name)
    {
        for (int i = 0; i < it.Transform.ChildCount; i++)
        {
            var child = it.Transform.ChildAt(i).Object;
            if ((child.Name == name ? child : Part(child, name)) is { } found)
                return found;
        }

        return null;
    }

    private static SceneObject?[] Numbered(SceneObject it, string name) => [.. Enumerable.Range(0, 4).Select(number => Part(it, $"{name} {number}"))];

    public abstract void OnClick();

    public void MoreCoins() => ManagerCurrency.MoreCoins();

    /// <summary>Asks whether to buy this card's item, or offers the shop if the player has too little.</summary>
    /// <param name="slot">The picture slot of the question's card.</param>
    protected void AskToBuy(PopUpUIID popUp, Action buy, IconItemHandler.state_type state = default, int slot = 0)
    {
        if (Money.CanPay(coinsValue, isHardCurrency))
        {
            LoadMultipleScenes.Current?.ConfirmPopUp(popUp.ToString(), buy, image?.Sprite, state, currentBackground, coinsValue, currentCoinsIcon,
                nameOrKey, Texts.Get("buy"), imageType: slot);
        }
        else
        {
            Money.OfferShop(popUp, MoreCoins);
        }

        EventManager.TriggerEvent(GameEvents.TapButton);
    }

    // ---- what it shows

    public void SetID(string id) => itemID = id;

    public virtual void SetImage(Sprite? sprite) => Show(image, sprite);

    public void SetDescription(string text) => ShowText(description, nameOrKey = text);

    public void SetBackground(int b)
    {
        if (ShowOnly(background, b))
            currentBackground = b;
    }

    public void SetExtraIcon(int b) => ShowOnly(extraIcon, b);

    public void SetExtraState(int s)
    {
        ShowOnly(extraStateBackground, s);
        ShowOnly(extraStateIcon, s);
    }

    public void SetCoinsIcon(int b)
    {
        if (ShowOnly(coinIcon, b))
        {
            currentCoinsIcon = b;
            isHardCurrency = b == BillsIcon;
        }
    }

    /// <summary>Shows a price; 0, <see cref="Owned"/> and <see cref="Worn"/> are shown as words.</summary>
    public virtual void SetCoins(int c)
    {
        coinsValue = c;
        if (c is 0 or Owned or Worn)
            coins?.Say(c == 0 ? "Free" : c == Owned ? "owned" : "remove");
        else
            coins?.Text = c.ToString();
    }

    /// <summary>A description with a slash is a text key; any other is shown as it is.</summary>
    public static void ShowText(Label? label, string text)
    {
        if (text.Contains('/'))
            label?.Say(text);
        else
            label?.Text = text;
    }

    /// <summary>Without a sprite the slot is hidden: an image would draw a plain rectangle.</summary>
    public static void Show(Image? slot, Sprite? sprite)
    {
        if (slot != null)
        {
            slot.Sprite = sprite;
            slot.Enabled = sprite != null;
        }
    }

    /// <returns>Whether the index is one of the list's.</returns>
    private static bool ShowOnly(SceneObject?[] marks, int index)
    {
        marks.ShowOnly(index);
        return index >= 0 && index < marks.Length;
    }
}
