using static Sevens.Match.matchData;

namespace Sevens.Menus;

/// <summary>
/// The sofa match's second screen: the people of each side choose country and kit on their panel, both at the same time, and the match
/// starts when both are ready. The shared focus rests on the unseen <see cref="lockButton"/> until somebody leaves his panel.
/// </summary>
public sealed class SelectTeamHandler : PolledScreen, IUIStart
{
    public enum section { general, country, uniform, ready, outside }

    /// <summary>Flags in a row of the grid.</summary>
    public const int Columns = 13;

    private const float SecondsToLeaveSection = 0.5f;

    public TeamPanel[] panels = [];
    public IReadOnlyList<ScriptableCountry> countries = [];

    /// <summary>One for each country.</summary>
    public RectTransform[] cells = [];

    public Button lockButton = null!;

    private static playerTeam[] Sides => matchData.Instance.playersTeam;

    /// <summary>The others have left the match before this one.</summary>
    private static bool IsAlone => Sides.Count(IsPlaying) == 1;

    private static bool IsPlaying(playerTeam side) => side != playerTeam.none;

    /// <summary>"Back" belongs to the panels unless both are in the section "general".</summary>
    public bool TakesBack => panels.Any(static panel => panel.actualSection != section.general);

    public static bool OnlyHome() => !Sides.Contains(playerTeam.away);

    public static bool OnlyAway() => !Sides.Contains(playerTeam.home);

    /// <summary>
    /// The panel on which this seat chooses. With everybody on one side the first of them chooses the computer's team, the second the people's,
    /// and the others none. Somebody alone chooses his own team, and the computer's when he is ready.
    /// </summary>
    internal TeamPanel? PanelOf(int seat)
    {
        if (Sides[seat] == playerTeam.none)
            return null;
        int side = Sides[seat] == playerTeam.home ? 0 : 1;
        TeamPanel own = panels[side], other = panels[1 - side];
        if (!OnlyHome() && !OnlyAway())
            return own;
        if (IsAlone)
            return own.actualSection == section.ready ? other : own;
        return Sides.Take(seat).Count(IsPlaying) switch { 0 => other, 1 => own, _ => null };
    }

    /// <summary>Writes beside each panel who chooses on it, as "P1  P3".</summary>
    private void ShowPeople()
    {
        foreach (var panel in panels)
            panel.people.Text = string.Join("  ", Enumerable.Range(0, controllersManager.Seats).Where(seat => PanelOf(seat) == panel).Select(static seat => $"P{seat + 1}"));
    }

    /// <summary>
    /// For the focus manager: a driver's direction keys belong to his panel unless they lead out of it. While the other driver is at the exit
    /// the focus stays with him. Who has no panel does not move it.
    /// </summary>
    public bool KeepsFocus(int seat, string word) => word != "none" && (PanelOf(seat) is not { } panel || IsOtherAtExit(panel)
        || panel.IsInSection && word != "down" || word == "up" && panel.selectedButton != 0);

    // "Back", a click or a pop-up may have taken the focus from the exit though somebody is still up there. Then "up" must light it again.
    private bool IsOtherAtExit(TeamPanel panel) => Focus.Current != lockButton && panels.Any(other => other != panel && other.isAtExit);

    /// <summary>For the focus manager: only who has left his panel upwards may press the focused button.</summary>
    public bool MayPressFocused(int seat) => PanelOf(seat) is { isAtExit: true };

    protected override void OnEnabled()
    {
        QuickMatch.SetFreeMode(GameMode.local);
        controllersManager.SeatEverybody();
        foreach (var panel in panels)
        {
            Enter(panel, section.general);
            panel.UpdateButtons();
            panel.TakeFormation();
        }

        foreach (var panel in panels.Where(panel => panel.choice.kit is not { } kit || !LockerDataContainer.OwnsKit(countries[panel.choice.country], kit)))
            TakeUsualKit(panel);
        Dress();
    }

    public void OnMenuReady() => NavigableButttonManager.BeginAt(lockButton);

    private void ShowCountry(TeamPanel panel)
    {
        TakeUsualKit(panel);
        Dress();
    }

    /// <summary>
    /// A country with an owned rare shirt comes in that, and the player's own country in the kit that he wears. For all others the side keeps its
    /// choice of the first or second kit.
    /// </summary>
    private void TakeUsualKit(TeamPanel panel)
    {
        var country = countries[panel.choice.country];
        int before = panel.choice.kit ?? panel.Team.camiseta;
        int best = country == OwnTeam.Country ? OwnTeam.Kit : LockerDataContainer.DefaultKit(country);
        panel.choice.kit = best > 1 || before > 1 ? best : before;
    }

    /// <summary>Both wear what they will wear in the match, where the guests change a kit that looks like the hosts'.</summary>
    private void Dress()
    {
        foreach (var panel in panels)
        {
            panel.Team.country = countries[panel.choice.country]; // not the property Country, which would save it as the player's own
            panel.Team.camiseta = panel.FreeKit(panel.choice.kit ?? 0, down: true);
        }

        KitChoice.TellApart(panels[0].Team, panels[1].Team, QuickMatch.Stadium);
        foreach (var panel in panels)
            panel.Show(cells[panel.choice.country]);
    }

    /// <summary>Seats follow the devices, so a controller that comes or goes may give a team to somebody else.</summary>
    protected override void OnFrame()
    {
        if (Listens && !controllersManager.AreSidesKept)
            SelectSidesHandler.ChooseAgain();
        else
            base.OnFrame();
    }

    // ---- presses

    protected override void OnPress(int seat, MenuKey key)
    {
        if (PanelOf(seat) is not { } panel)
            return;

        // Up or down during the leave delay moves between the buttons, not between rows of flags.
        if (panel.leaving != null && panel.actualSection != section.ready && key is MenuKey.Up or MenuKey.Down)
            Enter(panel, section.general);

        switch (panel.actualSection)
        {
            case section.general: OnGeneral(panel, key); break;
            case section.country: OnCountry(panel, key); break;
            case section.uniform: OnUniform(panel, key); break;
            case section.ready when key == MenuKey.Back: Leave(panel); break;
            case section.outside: OnOutside(panel, key); break;
        }
    }

    private void OnGeneral(TeamPanel panel, MenuKey key)
    {
        if (key is MenuKey.Left or MenuKey.Right || key == MenuKey.Up && panel.selectedButton == 0)
        {
            panel.CurrentButton.active();
            Enter(panel, section.outside);
            panel.isAtExit = key == MenuKey.Up;
        }
        else if (key is MenuKey.Up or MenuKey.Down)
        {
            Step(ref panel.selectedButton, StepOf(key), panel.buttons.Length);
            panel.UpdateButtons();
        }
        else if (key == MenuKey.Select)
        {
            PressButton(panel);
        }
        else if (key == MenuKey.Back && IsAlone && panels.FirstOrDefault(static other => other.actualSection == section.ready) is { } own)
        {
            Leave(own);
        }
    }

    private void PressButton(TeamPanel panel)
    {
        EventManager.TriggerEvent(GameEvents.TapButton);
        panel.CurrentButton.select();
        Enter(panel, panel.selectedButton switch { TeamPanel.CountryButton => section.country, TeamPanel.UniformButton => section.uniform, _ => section.ready });
        if (panel.actualSection == section.ready)
            panel.footballer.Play("Cheering");
        if (panels.All(both => both.actualSection == section.ready))
            StartMatch();
    }

    private void OnCountry(TeamPanel panel, MenuKey key)
    {
        if (key is MenuKey.Select or MenuKey.Back)
            Leave(panel);
        else if (key <= MenuKey.Right && Step(ref panel.choice.country, StepOf(key) * (key is MenuKey.Up or MenuKey.Down ? Columns : 1), countries.Count))
            ShowCountry(panel);
    }

    private void OnUniform(TeamPanel panel, MenuKey key)
    {
        if (key is MenuKey.Select or MenuKey.Back)
            Leave(panel);
        else if (key is MenuKey.Left or MenuKey.Right)
            Wear(panel, panel.NextKit(down: key == MenuKey.Right));
    }

    private void OnOutside(TeamPanel panel, MenuKey key)
    {
        if (key == MenuKey.Back)
        {
            OnMenuReady();
            Leave(panel);
        }
        else if (key == MenuKey.Up && panel.selectedButton == 0)
        {
            panel.isAtExit = true;
        }
        else if (key is MenuKey.Down or MenuKey.Left or MenuKey.Right && (IsOtherAtExit(panel) || NavigableButttonManager.Instance.selectedButton == lockButton))
        {
            Enter(panel, section.general);
            panel.UpdateButtons();
        }
    }

    /// <returns>False if the step would leave the list; the index then stays.</returns>
    private static bool Step(ref int index, int by, int count)
    {
        if (index + by < 0 || index + by >= count)
            return false;
        index += by;
        EventManager.TriggerEvent(GameEvents.MoveSelection);
        return true;
    }

    private void Wear(TeamPanel panel, int kit)
    {
        EventManager.TriggerEvent(GameEvents.MoveSelection);
        panel.choice.kit = kit;
        Dress();
    }

    // ---- sections

    private void Enter(TeamPanel panel, section next)
    {
        panel.leaving?.Stop();
        panel.actualSection = next;
        panel.isAtExit = false;
        panel.leaving = null;
        panel.arrows.Active = next == section.country;
        ShowPeople();
    }

    private void Leave(TeamPanel panel)
    {
        EventManager.TriggerEvent(GameEvents.TapButton);
        panel.CurrentButton.highlight();
        panel.arrows.Active = false;
        panel.footballer.Play(panel.footballer.pose);
        panel.leaving ??= StartRoutine(delayedGotoGeneral(panel));
    }

    /// <summary>The delay keeps the same "Back" from leaving the screen too.</summary>
    private IEnumerator<Wait> delayedGotoGeneral(TeamPanel panel)
    {
        yield return Wait.Seconds(SecondsToLeaveSection);
        Enter(panel, section.general);
    }

    private void StartMatch()
    {
        controllersManager.CountPeople();
        Object.Get<GoToPlayScene>()!.OnClick();
    }

    // ---- mouse: it acts on the panel of the keyboard's seat

    private bool TakesClicks(TeamPanel panel) => PanelOf(controllersManager.KeyboardSeat) is { } own && (own == panel || IsAlone);

    /// <summary>Enters the button's section, or leaves it if the panel is in it.</summary>
    public void ClickButton(TeamPanel panel, int button)
    {
        if (!TakesClicks(panel))
            return;
        bool wasInIt = panel.selectedButton == button && panel.IsInSection && panel.leaving == null;
        GoToButton(panel, button);
        if (!wasInIt)
            PressButton(panel);
    }

    public void ClickKit(TeamPanel panel, int kit)
    {
        if (!TakesClicks(panel))
            return;
        GoToButton(panel, TeamPanel.UniformButton);
        Wear(panel, kit);
    }

    public void ClickFlag(int country)
    {
        if (PanelOf(controllersManager.KeyboardSeat) is not { actualSection: not section.ready } own)
            return;
        Step(ref own.choice.country, country - own.choice.country, countries.Count);
        ShowCountry(own);
    }

    public void ClickArrow(TeamPanel panel, MenuKey key)
    {
        if (TakesClicks(panel))
            OnCountry(panel, key);
    }

    private void GoToButton(TeamPanel panel, int button)
    {
        OnMenuReady();
        Enter(panel, section.general);
        panel.selectedButton = button;
        panel.UpdateButtons();
        panel.footballer.Play(panel.footballer.pose);
    }
}
