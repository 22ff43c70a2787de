namespace Sevens.Menus;

/// <summary>
/// A message dialog with one or two lines and up to two buttons. It hides the menu and tabs behind it while it is open.
/// </summary>
public partial class menumessage : Component
{
    public controllersManager controllersMan = null!;
    public SceneObject? TabSelect;
    public List<SceneObject> Menus = [];

    // The buttons; either may be null.
    public buttonMenu? Cancel;
    public buttonMenu? Accept;

    public Label text = null!;
    public Label text2 = null!;
    public AppearAnimation? appearAnim;

    /// <summary>Seconds for which input is ignored, so that the press that opened it does not answer it.</summary>
    public float inputDelay = 0.7f;

    /// <summary>"Accept" does not close the dialog; its action must.</summary>
    public bool haveAcceptAnimation;

    public bool defaultIsCancel = true;
    public bool appearSound = true;

    private float inputDelayCounter;
    private int selectedMenu;
    private bool isDecided;
    private Component? behaviour;

    /// <summary>Disables a component until the dialog closes.</summary>
    public void deactivateComponent(Component component)
    {
        component.Enabled = false;
        behaviour = component;
    }

    public void OnRewind() => Object.Active = false;

    protected override void OnCreated() => Object.Add<ReadsDevices>();

    protected override void OnFirstFrame() => Accept?.Object.GetBelow<Button>()?.Clicked.Add(OnOkCoinsPressed);

    protected override void OnEnabled()
    {
        inputDelayCounter = 0;
        isDecided = false;
        int open = Menus.FindLastIndex(static menu => menu.Active);
        selectedMenu = open >= 0 ? open : selectedMenu;
        ShowMenu(false);
        appearAnim?.Play();
        if (appearSound)
            EventManager.TriggerEvent(GameEvents.ConfirmPopupAppear);
        var (first, second) = defaultIsCancel ? (Cancel, Accept) : (Accept, Cancel);
        Light(first ?? second, first == null ? null : second);
    }

    protected override void OnDisabled() => Restore();

    private static void Light(buttonMenu? lit, buttonMenu? other)
    {
        other?.active();
        lit?.highlight();
    }

    private void ShowMenu(bool show)
    {
        if (Menus.Count > 0)
            Menus[selectedMenu].Active = show;
        TabSelect?.Active = show;
    }

    private void Restore()
    {
        ShowMenu(true);
        behaviour?.Enabled = true;
        behaviour = null;
    }

    protected override void OnFrame()
    {
        if (inputDelayCounter < inputDelay)
        {
            inputDelayCounter += Time.Delta;
            return;
        }

        // Only the first decision counts if several players press in one frame.
        for (int id = 0; id < controllersMan.connectedCount && !isDecided; id++)
            Read(Controls.Player(id));
    }

    private void Read(InputPlayer person)
    {
        if (person.Pressed("Select"))
            Decide();
        else if (person.Pressed("UIRight"))
            Choose(Cancel, Accept);
        else if (person.Pressed("UILeft"))
            Choose(Accept, Cancel);
    }

    private static void Choose(buttonMenu? wanted, buttonMenu? other)
    {
        if (wanted == null)
            return;
        Light(wanted, other);
        EventManager.TriggerEvent(GameEvents.ConfirmPopupChange);
    }

    private void Decide()
    {
        if (Cancel?.isHighlighted() == true)
        {
            isDecided = true;
            Close();
            EventManager.TriggerEvent(GameEvents.ConfirmPopupCancel);
        }
        else if (Accept?.isHighlighted() == true)
        {
            isDecided = true;
            if (haveAcceptAnimation)
                Restore();
            else
                Close();
            EventManager.TriggerEvent(GameEvents.ConfirmPopupAccept);
            Accept.DoAction();
        }
    }

    private void Close()
    {
        Restore();
        if (appearAnim != null)
            appearAnim.PlayBackwards(OnRewind);
        else
            OnRewind();
    }

    public void OnOkCoinsPressed()
    {
        Log.Info("OnOkCoinsPressed!");
        Accept!.DoAction();
    }
}
