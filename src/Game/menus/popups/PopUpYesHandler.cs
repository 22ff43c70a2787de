namespace Sevens.Menus;

/// <summary>Fills a yes/no or OK pop-up. Its buttons close the pop-up first and run the caller's action second.</summary>
public sealed class PopUpYesHandler : Component
{
    public Button buttonYes = null!;

    /// <summary>Null in the OK pop-up.</summary>
    public Button? buttonNo;

    /// <summary>The buttons' tick and cross. None in the OK pop-up.</summary>
    public Image? yesIcon, noIcon;

    /// <summary>Names the No button for "Back". None in the OK pop-up.</summary>
    public Label? hints;

    /// <summary>The card of a store item. None in the OK pop-up.</summary>
    public IconItemHandler? iconItemHandler;

    /// <summary>The question when there is no item card.</summary>
    public Label areYousureCenter = null!;

    /// <summary>The question beside the item card.</summary>
    public Label? areYousureDefault;

    /// <summary>Also puts the No button back to plain closing, so call <see cref="UpdateNoValue"/> afterwards.</summary>
    /// <param name="image">The item's picture; null shows the question without a card.</param>
    /// <param name="description">The question; null asks a general one.</param>
    public void UpdateYesValue(
        Action? action, Sprite? image, IconItemHandler.state_type state, int background, int coins, int coinsIcon,
        string? itemdescription, string? buttonText, string? description, int imageType)
    {
        bool hasCard = image != null && iconItemHandler != null;
        iconItemHandler?.Object.Active = hasCard;
        if (hasCard && iconItemHandler is { } card)
        {
            card.imageType = imageType;
            card.state = state;
            card.SetDescription(itemdescription ?? "");
            card.SetImage(image);
            card.SetBackground(background);
            card.SetCoins(coins);
            card.SetCoinsIcon(coinsIcon);
        }

        areYousureCenter.Object.Active = !hasCard;
        areYousureDefault?.Object.Active = hasCard;

        areYousureCenter.Text = description ?? Texts.Get("are you sure");
        areYousureDefault?.Text = areYousureCenter.Text;

        Rewire(buttonYes, action, buttonText ?? Texts.Get(buttonNo == null ? "ok" : "Yes"));
        UpdateNoValue(null, Texts.Get("menu/no"));
        SetIcons(yes: "Icons/check", no: "Icons/cross");
    }

    /// <summary>For a question before leaving: the tick stays and the cross leaves, as in every such question.</summary>
    public void LetTickStay()
    {
        UpdateNoValue(null, Texts.Get("menu/stay"));
        SetIcons(yes: "Icons/cross", no: "Icons/check");
    }

    private void SetIcons(string yes, string no)
    {
        yesIcon?.Sprite = Resources.Need<Sprite>(yes);
        noIcon?.Sprite = Resources.Need<Sprite>(no);
    }

    public void UpdateNoValue(Action? action, string buttonText)
    {
        if (buttonNo != null)
            Rewire(buttonNo, action, buttonText);
        hints?.Text = "<sprite=Select>  <text=menu/choose>     <sprite=Back>  " + buttonText;
    }

    // Whoever opens the pop-up without filling it must not get an old action.
    protected override void OnEnabled() => UpdateYesValue(
        action: null, image: null, IconItemHandler.state_type.none, background: 0, coins: 0, coinsIcon: 0,
        itemdescription: null, buttonText: null, description: buttonNo == null ? "" : null, imageType: 0);

    private static void Rewire(Button button, Action? action, string text)
    {
        button.Object.GetBelow<Label>(hidden: true)!.Text = text;
        button.Clicked.RemoveAdded();
        button.Clicked.Add(static () => LoadMultipleScenes.Current?.ClosePopUp());
        if (action != null)
            button.Clicked.Add(action);
    }
}
