namespace Sevens.Menus;

/// <summary>
/// The scene "teamSelect": each half chooses a team, then come the sides. With two or more pads the first two drive one half each, at the
/// same time. With fewer, everybody moves one shared cursor.
/// </summary>
public sealed class TeamSelectButtonsManager : PolledScreen
{
    public enum menuSection { exit, player, continent, country, pressStart }

    public Half[] halves = [];
    public buttonMenu buttonExit = null!;
    public SceneObject pressStartText = null!;

    /// <summary>The half of the shared cursor.</summary>
    private int actualPlayerSelected;

    private static bool HasTwoPads => Controls.Joysticks.Count >= 2;

    protected override void OnCreated()
    {
        OwnTeam.SetCopyAsHome();
        if (HasTwoPads)
            controllersManager.SeatEverybody();
    }

    protected override void OnEnabled() => Controls.Connected += OnPadConnected;

    protected override void OnDisabled() => Controls.Connected -= OnPadConnected;

    private static void OnPadConnected(Joystick pad)
    {
        if (HasTwoPads)
            controllersManager.SeatEverybody();
    }

    protected override void OnFirstFrame()
    {
        if (HasTwoPads)
            halves[1].button.highlight();
        Light(halves[0]);
    }

    protected override void OnLateFrame()
    {
        foreach (var half in halves)
        {
            half.button.Object.Active = half.activeSection is menuSection.player or menuSection.exit;
            half.sign.Active = half.chooser.Shows == CountryChooser.View.None;
        }

        pressStartText.Active = halves.All(half => half.setedCountry) && halves.Any(half => half.activeSection == menuSection.pressStart);
    }

    private Half OtherThan(Half half) => halves[1 - half.chooser.side];

    /// <summary>The shared cursor lights only one player button.</summary>
    private void Light(Half half)
    {
        if (!HasTwoPads)
            OtherThan(half).button.active();
        half.button.highlight();
    }

    protected override void OnPress(int seat, MenuKey key)
    {
        if (HasTwoPads && seat >= halves.Length)
            return;
        var half = halves[HasTwoPads ? seat : actualPlayerSelected];
        switch (half.activeSection)
        {
            case menuSection.exit: OnExitButton(half, key); break;
            case menuSection.player: OnPlayerButton(half, key); break;
            case menuSection.continent: OnContinent(half, key); break;
            case menuSection.country: OnCountry(half, key); break;
            case menuSection.pressStart: OnPressStart(half, key); break;
        }
    }

    // ---- the steps of a half

    private void OnExitButton(Half half, MenuKey key)
    {
        if (key == MenuKey.Select)
        {
            buttonExit.DoAction();
        }
        else if (key == MenuKey.Down)
        {
            if (!HasTwoPads)
                (OtherThan(half).activeSection, actualPlayerSelected) = (menuSection.player, 0);
            half.activeSection = menuSection.player;
            if (OtherThan(half).activeSection != menuSection.exit)
                buttonExit.active();
            Light(HasTwoPads ? half : halves[0]);
        }
    }

    private void OnPlayerButton(Half half, MenuKey key)
    {
        switch (key)
        {
            case MenuKey.Select:
                Begin(HasTwoPads ? half : halves.FirstOrDefault(lit => lit.button.isHighlighted()) ?? half);
                break;
            case MenuKey.Up:
                foreach (var leaving in HasTwoPads ? [half] : halves)
                {
                    leaving.activeSection = menuSection.exit;
                    leaving.button.active();
                }

                buttonExit.highlight();
                break;
            case MenuKey.Left or MenuKey.Right when !HasTwoPads:
                MoveCursor(halves[key == MenuKey.Left ? 0 : 1]);
                break;
            case MenuKey.Back when halves.All(any => any.chooser.countrySelected == -1):
                buttonExit.DoAction();
                break;
            case MenuKey.Back when !HasTwoPads:
                foreach (var chosen in halves.Where(any => any.chooser.countrySelected != -1))
                    Reset(chosen);
                break;
        }
    }

    private void MoveCursor(Half to)
    {
        if (!OtherThan(to).button.isHighlighted())
            return;
        Light(to);
        actualPlayerSelected = to.chooser.side;
        EventManager.TriggerEvent(actualPlayerSelected == 0 ? GameEvents.UIPrevTeam : GameEvents.UINextTeam, intData: actualPlayerSelected);
    }

    /// <summary>The action of a half's player button.</summary>
    private void Begin(Half half)
    {
        Light(half);
        half.button.select();
        (half.activeSection, half.setedCountry, actualPlayerSelected) = (menuSection.continent, false, half.chooser.side);
        half.chooser.updateContinent();
        EventManager.TriggerEvent(GameEvents.UISelect, intData: half.chooser.side);
    }

    private void Reset(Half half)
    {
        (half.activeSection, half.setedCountry) = (menuSection.player, false);
        half.chooser.Clear();
        Light(half);
    }

    private void OnContinent(Half half, MenuKey key)
    {
        if (key == MenuKey.Select)
        {
            half.activeSection = menuSection.country;
            half.chooser.EnterContinent();
        }
        else if (key == MenuKey.Back)
        {
            Reset(half);
            EventManager.TriggerEvent(GameEvents.UIContinentBack, intData: half.chooser.side);
        }
        else
        {
            half.chooser.Browse(key);
        }
    }

    private void OnCountry(Half half, MenuKey key)
    {
        if (key == MenuKey.Select)
        {
            half.chooser.Celebrate();
            half.setedCountry = true;
            half.activeSection = HasTwoPads || OtherThan(half).setedCountry ? menuSection.pressStart : menuSection.player;
            half.button.active();
            if (half.activeSection == menuSection.player)
                Light(OtherThan(half));
            else
                Focus.Current = pressStartText.Get<Button>();
            EventManager.TriggerEvent(GameEvents.UICountrySelect, intData: half.chooser.side);
        }
        else if (key == MenuKey.Back)
        {
            half.activeSection = menuSection.continent;
            half.chooser.LeaveCountry();
        }
        else
        {
            half.chooser.Browse(key);
        }
    }

    private void OnPressStart(Half half, MenuKey key)
    {
        if (key == MenuKey.Select && (!HasTwoPads || OtherThan(half).activeSection == menuSection.pressStart))
        {
            EventManager.TriggerEvent(GameEvents.UIStart);
            StandAloneMenu.GoTo(PlayerSelectScene.Name);
        }
        else if (key == MenuKey.Back)
        {
            half.setedCountry = false;
            half.activeSection = HasTwoPads ? menuSection.country : menuSection.continent;
            if (HasTwoPads)
                half.chooser.updateCountry();
            else
                half.chooser.updateContinent();
            EventManager.TriggerEvent(GameEvents.UICancel);
        }
    }

    // ---- mouse: it moves the shared cursor, so with two pads it only reaches the exit

    public bool TakesClicks(Half half) =>
        Listens && !HasTwoPads && half.chooser.side == actualPlayerSelected && half.activeSection is menuSection.continent or menuSection.country;

    public void ClickPlayerButton(Half half)
    {
        if (HasTwoPads)
            return;
        var other = OtherThan(half);
        if (other.activeSection is menuSection.continent or menuSection.country)
            Reset(other);
        other.activeSection = menuSection.player;
        buttonExit.active();
        Begin(half);
    }

    /// <summary>One half of the screen.</summary>
    /// <param name="sign">"Home" or "Away"; shown while the chooser shows nothing.</param>
    public sealed class Half(CountryChooser chooser, buttonMenu button, SceneObject sign)
    {
        public readonly CountryChooser chooser = chooser;
        public readonly buttonMenu button = button;
        public readonly SceneObject sign = sign;
        public menuSection activeSection = menuSection.player;

        /// <summary>Its country is confirmed.</summary>
        public bool setedCountry;
    }
}
