namespace Sevens.Menus;

/// <summary>A message with one or two lines and up to two answers. While it is shown the menu behind it and its tabs are not.</summary>
public class menumessage : Component
{
    public controllersManager controllersMan = null!;
    public SceneObject? TabSelect;
    public List<SceneObject> Menus = [];

    // The answers; either may be absent.
    public buttonMenu? Cancel;
    public buttonMenu? Accept;

    public Label text = null!;
    public Label text2 = null!;
    public AppearAnimation? appearAnim;

    /// <summary>Seconds for which nobody is heard: whoever opened it may still hold his button.</summary>
    public float inputDelay = 0.7f;

    /// <summary>"Accept" leaves the panel there: its action takes it away.</summary>
    public bool haveAcceptAnimation;

    public bool defaultIsCancel = true;
    public bool appearSound = true;

    private float inputDelayCounter;
    private int selectedMenu;
    private bool isDecided;
    private Component? behaviour;

    public void setText(string message) => text.Text = message;

    public void setSecondText(string message) => text2.Text = message;

    /// <summary>It rests until the panel is closed.</summary>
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
        (inputDelayCounter, isDecided) = (0, false);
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

        // The first decision counts, whoever else presses in the same moment.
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
