namespace Sevens.Menus;

/// <summary>
/// The scene "teamSelect": each half chooses a team, then come the sides. Everybody moves one shared cursor until a second pad has pressed
/// something. From then on those two pads drive one half each, at the same time, and anybody else can only leave.
/// </summary>
public sealed class TeamSelectButtonsManager : PolledScreen
{
    public enum menuSection { exit, player, continent, country, pressStart }

    public Half[] halves = [];
    public buttonMenu buttonExit = null!;
    public SceneObject pressStartText = null!;

    /// <summary>The first two pads that have pressed something, by id.</summary>
    private readonly List<Joystick> drivers = [];

    /// <summary>The half of the shared cursor.</summary>
    private int actualPlayerSelected;

    /// <summary>Each half has a pad of its own, and there is no shared cursor.</summary>
    private bool HasTwoDrivers => drivers.Count == halves.Length;

    protected override void OnCreated()
    {
        OwnTeam.SetCopyAsHome();
        drivers.AddRange(Controls.Player(0).Joysticks.Take(1)); // who opened the screen has seat 0
    }

    protected override void OnEnabled() => Controls.Disconnected += Forget;

    protected override void OnDisabled() => Controls.Disconnected -= Forget;

    protected override void OnFirstFrame() => Light(halves[0]);

    protected override void OnLateFrame()
    {
        foreach (var half in halves)
        {
            half.button.Object.Active = half.activeSection is menuSection.player or menuSection.exit || half.activeSection == menuSection.pressStart && !HasTwoDrivers;
            half.button.Object.GetBelow<Label>(hidden: true)!.Text = HasTwoDrivers ? $"P{half.chooser.side + 1}" : Texts.Get("menu/choose");
            half.sign.Active = half.chooser.Shows == CountryChooser.View.None;
        }

        pressStartText.Active = halves.All(half => half.setedCountry) && halves.Any(half => half.activeSection == menuSection.pressStart);
    }

    private Half OtherThan(Half half) => halves[1 - half.chooser.side];

    /// <summary>The shared cursor lights only one player button.</summary>
    private void Light(Half half)
    {
        if (!HasTwoDrivers)
            OtherThan(half).button.active();
        half.button.highlight();
    }

    // ---- who drives what

    protected override void OnPress(int seat, MenuKey key)
    {
        var pad = Controls.Player(seat).Joysticks.FirstOrDefault();
        if (pad != null && !HasTwoDrivers && !drivers.Contains(pad))
            Join(pad);

        int driven = HasTwoDrivers ? drivers.IndexOf(pad!) : actualPlayerSelected;
        if (driven >= 0)
            Press(halves[driven], key);
        else if (key == MenuKey.Back)
            buttonExit.DoAction();
    }

    private void Join(Joystick pad)
    {
        drivers.Add(pad);
        if (!HasTwoDrivers)
            return;
        drivers.Sort(static (a, b) => a.Id - b.Id);
        controllersManager.SeatEverybody();
        buttonExit.active();
        foreach (var half in halves)
        {
            if (half.setedCountry)
                half.activeSection = menuSection.pressStart;
            else if (half.activeSection is menuSection.player or menuSection.exit)
                Reset(half);
        }
    }

    /// <summary>When a driver's pad is gone, the shared cursor takes over, at a half that still lacks a country.</summary>
    private void Forget(Joystick pad)
    {
        bool hadTwoDrivers = HasTwoDrivers;
        if (!drivers.Remove(pad) || !hadTwoDrivers)
            return;
        var current = halves.FirstOrDefault(static half => !half.setedCountry) ?? halves[0];
        var other = OtherThan(current);
        actualPlayerSelected = current.chooser.side;
        buttonExit.active();
        if (!other.setedCountry)
            Reset(other);
        else if (!current.setedCountry)
            other.activeSection = menuSection.player;
        if (current.activeSection == menuSection.exit)
            current.activeSection = menuSection.player;
        Light(current);
    }

    private void Press(Half half, MenuKey key)
    {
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
        if (key is MenuKey.Select or MenuKey.Back)
        {
            buttonExit.DoAction();
        }
        else if (key == MenuKey.Down)
        {
            if (!HasTwoDrivers)
            {
                OtherThan(half).activeSection = menuSection.player;
                actualPlayerSelected = 0;
            }

            half.activeSection = menuSection.player;
            if (OtherThan(half).activeSection != menuSection.exit)
                buttonExit.active();
            Light(HasTwoDrivers ? half : halves[0]);
        }
    }

    private void OnPlayerButton(Half half, MenuKey key)
    {
        switch (key)
        {
            case MenuKey.Select:
                Begin(HasTwoDrivers ? half : halves.FirstOrDefault(lit => lit.button.isHighlighted()) ?? half);
                break;
            case MenuKey.Left or MenuKey.Right when !HasTwoDrivers:
                MoveCursor(halves[key == MenuKey.Left ? 0 : 1]);
                break;
            case MenuKey.Back when halves.All(any => any.chooser.countrySelected == -1):
                buttonExit.DoAction();
                break;
            case MenuKey.Back when !HasTwoDrivers:
                foreach (var chosen in halves.Where(any => any.chooser.countrySelected != -1))
                    Reset(chosen);
                break;
            case MenuKey.Up or MenuKey.Back: // "Back" does not take the other pad's country away at once
                foreach (var leaving in HasTwoDrivers ? [half] : halves)
                {
                    leaving.activeSection = menuSection.exit;
                    leaving.button.active();
                }

                buttonExit.highlight();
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
        half.activeSection = menuSection.continent;
        half.choice = null;
        actualPlayerSelected = half.chooser.side;
        half.chooser.updateContinent();
        EventManager.TriggerEvent(GameEvents.UISelect, intData: half.chooser.side);
    }

    private void Reset(Half half)
    {
        half.activeSection = menuSection.player;
        half.choice = null;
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
            Confirm(half);
            MoveOn(half, OtherThan(half));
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

    private void Confirm(Half half)
    {
        half.chooser.Celebrate();
        half.choice = (half.chooser.Country, half.chooser.Team.camiseta);
        half.activeSection = HasTwoDrivers || OtherThan(half).setedCountry ? menuSection.pressStart : menuSection.player;
        half.button.active();
        Dress();
        EventManager.TriggerEvent(GameEvents.UICountrySelect, intData: half.chooser.side);
    }

    /// <summary>Both wear what they will wear in the match, where the guests change a kit that looks like the hosts'.</summary>
    private void Dress()
    {
        var settled = Array.FindAll(halves, static half => half.setedCountry);
        foreach (var half in settled)
            half.chooser.Team.camiseta = half.choice!.Value.Kit;
        if (settled.Length == halves.Length)
            KitChoice.TellApart(halves[0].chooser.Team, halves[1].chooser.Team, QuickMatch.Stadium);
        foreach (var half in settled)
            half.chooser.panel.Dress(half.chooser);
    }

    /// <summary>After a choice the shared cursor goes on to "Go on" or, while a country is missing, to a player button.</summary>
    private void MoveOn(Half half, Half next)
    {
        if (half.activeSection == menuSection.player)
            Light(next);
        else
            Focus.Current = pressStartText.Get<Button>();
    }

    private void OnPressStart(Half half, MenuKey key)
    {
        if (key == MenuKey.Select && (!HasTwoDrivers || OtherThan(half).activeSection == menuSection.pressStart))
        {
            EventManager.TriggerEvent(GameEvents.UIStart);
            StandAloneMenu.GoTo(PlayerSelectScene.Name);
        }
        else if (key == MenuKey.Back)
        {
            half.choice = null;
            half.activeSection = HasTwoDrivers ? menuSection.country : menuSection.continent;
            if (HasTwoDrivers)
                half.chooser.updateCountry();
            else
                half.chooser.updateContinent();
            EventManager.TriggerEvent(GameEvents.UICancel);
        }
    }

    // ---- mouse: it moves the shared cursor, so with two drivers it only reaches the exit

    public bool TakesClicks(Half half) =>
        Listens && !HasTwoDrivers && half.chooser.side == actualPlayerSelected && half.activeSection is menuSection.continent or menuSection.country;

    public void ClickPlayerButton(Half half)
    {
        if (HasTwoDrivers)
            return;
        var other = OtherThan(half);
        if (other.activeSection == menuSection.country)
        {
            Confirm(other); // the click means that he is happy with the country on show
            if (half.setedCountry)
            {
                MoveOn(other, half); // now that both are chosen, only the next click corrects this one
                return;
            }
        }
        else if (other.activeSection == menuSection.continent)
        {
            Reset(other);
        }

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

        /// <summary>The confirmed country with the kit picked for it; null if there is none.</summary>
        public (ScriptableCountry Country, int Kit)? choice;

        /// <summary>Its country is confirmed.</summary>
        public bool setedCountry => choice != null;
    }
}
