/*
 * Runs a row of mode cards: which one is current, which button is lit, and what the rest of the
 * page shows for it. Presses and hovers end in TurnTo, which changes the card, or in MoveTo and
 * Light, which change the lit button. UpdateTab then writes the card's mode into the shared match
 * settings and refreshes container, colour and kit. Sound event, ball and ranking preview follow
 * in Announce after a short delay. The lit button is not stored: Current reads it back from the
 * buttons, so Light has to keep them consistent.
 */
namespace Sevens.Menus;

/// <summary>The cards of the page "Play". Left, right and the shoulders turn them; up leads to the exit button, down from the quick match to "Teams".</summary>
public sealed class tabSelect : PolledScreen
{
    private const int QuickMatchTab = 0;
    private const float AnnounceDelay = 0.25f;

    /// <summary>
    /// cards, tabs and containers run in parallel: selectedTab indexes each of them, so a new card
    /// needs an entry at the same position in all three.
    /// </summary>
    public PlayCard[] cards = [];
    public buttonMenu[] tabs = [];

    /// <summary>What only the current card shows.</summary>
    public SceneObject[] containers = [];

    public buttonMenu exitButton = null!, teamsButton = null!;
    public menuColor backgroundColorChanger = null!;
    public LockerDataContainer lockerData = null!;
    public RankingPreview RankingsScroll = null!;

    /// <summary>Tabs that were left with the exit button highlighted.</summary>
    private readonly HashSet<int> exitButtonInMenus = [];

    private bool wasOpened;

    public int selectedTab { get; private set; }

    private static matchData Settings => matchData.Instance;

    /// <summary>What "Select" presses.</summary>
    private buttonMenu Current => exitButton.isHighlighted() ? exitButton : teamsButton.isHighlighted() ? teamsButton : tabs[selectedTab];

    /// <summary>
    /// The tab is settled first, since everything below reads it. After a match it is the Online
    /// card; on the first opening from the main menu it is the card of the stored mode; otherwise
    /// selectedTab stays as it was or as BeginAt set it. The mode is written before the colour is
    /// asked for, because menuColor looks its colour up by that mode.
    /// </summary>
    protected override void OnEnabled()
    {
        if (Settings.CommingFromGame)
            selectedTab = TabOf(matchData.GameMode.Online); // the kit room
        else if (!wasOpened && LoadMultipleScenes.Current!.mainSceneName == MenuScene.MainMenu)
            selectedTab = TabOf(Settings.gameMode); // the card that he came from
        Settings.gameMode = cards[selectedTab].Mode;
        wasOpened = true;
        Settings.CommingFromGame = false;
        Settings.ComingFromMainMenu = true;

        ShowCosts();
        EnableContainer(selectedTab);
        Light(tabs[selectedTab]);
        backgroundColorChanger.UpgradeColorDirectly();
        StartRoutine(Announce());
    }

    // "Play" always opens on the quick match. A return from another screen finds the page as it was.
    protected override void OnDisabled()
    {
        // If the object itself is still active, the page was switched off by something else, and
        // the tab is kept for the return.
        if (!Object.Active)
            selectedTab = QuickMatchTab;
    }

    /// <summary>
    /// FindIndex gives -1 for a mode without a card, and Max turns that into 0, the quick match.
    /// </summary>
    private int TabOf(matchData.GameMode mode) => Math.Max(QuickMatchTab, Array.FindIndex(cards, card => card.Mode == mode));

    /// <summary>Call it before the page is shown.</summary>
    public void BeginAt(matchData.GameMode mode) => selectedTab = TabOf(mode);

    private IEnumerator<Wait> Announce()
    {
        yield return Wait.Seconds(AnnounceDelay);
        TriggerSelectedTab();
        lockerData.SetBall();
        // Also called on the other cards, where it passes false and so fades the ranking out.
        RankingsScroll.Show(cards[selectedTab].Mode == matchData.GameMode.wRanking);
    }

    private void ShowCosts()
    {
        foreach (var (card, tab) in cards.Zip(tabs))
        {
            var cost = MatchCost.Of(card.Mode);
            ShowCost(tab.Object.Child("energy cost")!, cost.Energy);
            ShowCost(tab.Object.Child("coin cost")!, cost.Coins);
        }
    }

    private static void ShowCost(SceneObject tag, int amount)
    {
        // A cost of 0 hides its tag. The label is then searched with hidden: true, because it may
        // lie below an inactive object.
        tag.Active = amount > 0;
        tag.GetBelow<Label>(hidden: true)!.Text = amount.ToString();
    }

    // ---- input

    protected override void OnPress(int seat, MenuKey key)
    {
        switch (key)
        {
            case MenuKey.Left or MenuKey.Right or MenuKey.Previous or MenuKey.Next:
                // The row does not wrap: a step to -1 or past the last tab is dropped by TurnTo.
                TurnTo(selectedTab + StepOf(key));
                break;
            case MenuKey.Up:
                MoveTo(Current == teamsButton ? tabs[selectedTab] : exitButton);
                break;
            // This case must stand before the next one. On the quick match, Down from the exit
            // button would otherwise jump over the tab to "Teams".
            case MenuKey.Down when Current == exitButton:
                MoveTo(tabs[selectedTab]);
                break;
            case MenuKey.Down when selectedTab == QuickMatchTab:
                MoveTo(teamsButton);
                break;
            case MenuKey.Select:
                EventManager.TriggerEvent(GameEvents.UISelect);
                Current.DoAction();
                break;
        }
    }

    protected override void OnHover(Selectable control)
    {
        if (control.Object.Get<buttonMenu>() is not { } button || button == Current)
            return;
        // "Teams" belongs to the quick match, so pointing at it turns there first. A button that
        // is no tab gives index -1, which TurnTo ignores.
        if (button != exitButton)
            TurnTo(button == teamsButton ? QuickMatchTab : Array.IndexOf(tabs, button));
        // Needed after TurnTo too: UpdateTab may just have lit the exit button that was remembered
        // for that tab, while the pointer is on another one.
        Light(button);
    }

    /// <summary>
    /// The index must be valid, since cards[tab] is read without a check. The mode is set here
    /// again because TurnTo leaves it alone when the tab is already current.
    /// </summary>
    public void Open(int tab)
    {
        TurnTo(tab);
        Settings.gameMode = cards[tab].Mode;
        cards[tab].Open();
    }

    private void MoveTo(buttonMenu button)
    {
        if (button != Current)
            EventManager.TriggerEvent(GameEvents.MoveSelection);
        Light(button);
    }

    private void TurnTo(int tab)
    {
        // Noted before selectedTab changes, so it is stored under the tab being left. Leave tab 1
        // with the exit button lit and the set holds 1; tab 2 then lights its own button, and
        // coming back to 1 lights the exit button again.
        if (exitButton.isHighlighted())
            exitButtonInMenus.Add(selectedTab);
        else
            exitButtonInMenus.Remove(selectedTab);
        if (tab == selectedTab || tab < 0 || tab >= tabs.Length)
            return;
        EventManager.TriggerEvent(tab < selectedTab ? GameEvents.UIPrevTab : GameEvents.UINextTab);
        selectedTab = tab;
        UpdateTab();
    }

    // ---- the current tab

    private void UpdateTab()
    {
        EnableContainer(selectedTab);
        Light(exitButtonInMenus.Contains(selectedTab) ? exitButton : tabs[selectedTab]);
        Settings.gameMode = cards[selectedTab].Mode;
        backgroundColorChanger.UpgradeColorSmoothly();

        // The announcer waits until the player stops on a card; else he would talk over himself.
        StopRoutines();
        StartRoutine(Announce());

        // Each turn puts the rival back into his default kit; without a chosen rival there is
        // nothing to reset.
        if (Settings.awayTeam.country is { } rival)
            Settings.awayTeam.camiseta = LockerDataContainer.DefaultKit(rival);
    }

    private void Light(buttonMenu lit)
    {
        // All buttons are reset before one is lit. Two highlighted buttons would make Current
        // answer with the exit button, whichever was meant.
        foreach (var button in tabs.Append(exitButton).Append(teamsButton))
            button.active();
        if (lit == tabs[selectedTab])
            lit.select();
        else
            lit.highlight();
    }

    private void EnableContainer(int tab) => containers.ShowOnly(tab);

    private void TriggerSelectedTab() => EventManager.TriggerEvent(cards[selectedTab].Event);
}
