namespace Sevens.Competitions;

/// <summary>A league's or cup's card on its selection screen. It is locked, for sale, or under way while its file exists.</summary>
public abstract class CompetitionCard : Component, IUIStart
{
    private const string Question = nameof(PopUpUIID.popupYesNoRight);

    /// <summary>See <see cref="NoteUnlocked"/>.</summary>
    private static readonly GameSlot<string?> news = new();

    /// <summary>In soft coins.</summary>
    public int price = 1;

    public Label priceText = null!;
    public Label progressText = null!;
    public SceneObject lockImage = null!;

    /// <summary>The unlocked card's picture and name.</summary>
    public SceneObject fondoAzul = null!;

    /// <summary>The locked card's picture, name and hint.</summary>
    public SceneObject fondoVerde = null!;

    /// <summary>The price tag.</summary>
    public SceneObject precio = null!;

    /// <summary>Shown while the competition is under way.</summary>
    public SceneObject playing = null!;

    /// <summary>Says which competition unlocks this one.</summary>
    public Label hintText = null!;

    public string previousNameKey = "";

    public bool locked = true;

    /// <summary>Empty: never locked.</summary>
    protected abstract string UnlockId { get; }

    protected abstract bool IsUnlocked { get; }

    private protected abstract CompetitionFile File { get; }

    protected bool IsOnCourse => File.Exists || File.IsPaidFor;

    protected abstract void Unlock();

    protected abstract void ShowProgress();

    protected abstract void LogStart();

    protected override void OnEnabled() => OnMenuReady();

    public void OnMenuReady()
    {
        if (UnlockId != "" && PrefsContainer.Instance.GetInt(UnlockId, 0) == 1) // older games kept unlocks in the preferences
            Unlock();
        locked = UnlockId != "" && !IsUnlocked;
        priceText.Text = price.ToString();
        lockImage.Active = fondoVerde.Active = locked;
        fondoAzul.Active = !locked;
        playing.Active = !locked && IsOnCourse;
        precio.Active = !locked && !IsOnCourse;
        hintText.Say("league/unlock", Texts.Get(previousNameKey));
        var button = Object.Get<Button>()!;
        button.Look = locked ? new ControlLook(Resources.Need<Sprite>("UI/card_locked")) : Style.Look("card"); // cream letters cannot be read on the focus colour
        progressText.Text = "";
        if (playing.Active)
            ShowProgress();
        if (playing.Active || TakeNews())
            Object.GetAbove<ScreenLayout>()!.First = button;
    }

    /// <summary>Call it when the player has won this unlock id: the card that it opens gets the focus, and a banner tells him.</summary>
    public static void NoteUnlocked(string unlockId) => news.Value = unlockId;

    private bool TakeNews()
    {
        if (locked || news.Value != UnlockId)
            return false;
        news.Value = null;
        Scenes.Find<NotificationPopUp>()?.Announce("league/opened", "Icons/trophy");
        Object.Add<DelaysOffers>();
        return true;
    }

    public void OnClick()
    {
        if (locked)
            return;
        if (IsOnCourse)
        {
            Object.Get<GoToScreenUI>()!.OnClick();
        }
        else if (PlayerSaveData.Instance.coins < price)
        {
            EventManager.TriggerEvent(GameEvents.TapButton);
            LoadMultipleScenes.Current!.ConfirmPopUp(Question, ManagerCurrency.MoreCoins, buttonText: Texts.Get("go to store"), description: Texts.Get("no enough coins"));
        }
        else
        {
            LoadMultipleScenes.Current!.ConfirmPopUp(Question, Buy, ScreenLayout.Find<Image>(fondoAzul, "icon").Sprite, coins: price,
                itemdescription: ScreenLayout.Find<Label>(fondoAzul, "name").Text, buttonText: Texts.Get("buy"));
        }
    }

    private void Buy()
    {
        PlayerSaveData.Instance.UseCoins(price);
        File.NotePayment();
        PlayerProgressData.Store();
        precio.Active = false;
        EventManager.TriggerEvent(GameEvents.LockerComprado);
        LogStart();
        Object.Get<GoToScreenUI>()!.OnClick();
    }
}
