/*
 * Runs the ranking screen as a small state machine: activeSection decides in OnPress what a key
 * does, and the Enter methods change it together with the look of the buttons. A new choice goes
 * from select through continent and country to pressStart, while a stored one skips to pressStart.
 * OnFirstFrame starts routines that wait for the service side by side, so their replies may come
 * in any order. selectedWeekCountry and weekCountryObtained link these replies with the input, and
 * a week that ends while the screen is open starts the routines for table, choice and podium
 * again.
 */
namespace Sevens.Competitions;

/// <summary>
/// The ranking screen: this week's table of countries, the time left, and the way into a match for the player's country of the week.
/// He chooses that country once; the choice holds until the service reports another week.
/// </summary>
public sealed class WRankingMenu : PolledScreen
{
    public enum menuSection { select, ranking, continent, country, pressStart }

    public const string CountryKey = "RankingSelectedCountry", WeekKey = "RankingSelectedWeek";

    /// <summary>Real seconds between the end of the week and its podium, so that the service has turned the week too.</summary>
    private const float WeekEndPause = 3;

    public CountryChooser chooser = null!;
    public RankingList list = null!;
    public WeekPodium podium = null!;

    /// <summary>"Play", "Table" and "Back".</summary>
    public buttonMenu buttonPlayer1 = null!, buttonCups = null!, buttonExit = null!;

    public Label playText = null!, RemainingText = null!;
    public MenuDialog confirmation = null!;

    /// <summary>This week's country is chosen.</summary>
    private bool selectedWeekCountry;

    /// <summary>The stored choice has been compared with the service's week. Until then "Play" does nothing.</summary>
    private bool weekCountryObtained;

    public menuSection activeSection { get; private set; }

    /// <summary>
    /// Refuses clicks until the stored choice has been checked, because that check may still bring
    /// up another country.
    /// </summary>
    public bool TakesClicks => Listens && weekCountryObtained && !selectedWeekCountry;

    private static rankingOnline Service => rankingOnline.Instance;

    protected override void OnFirstFrame()
    {
        QuickMatch.SetFreeMode(matchData.GameMode.wRanking);
        chooser.CountryShown += OnCountryShown;
        chooser.updateContinent();
        Enter(menuSection.select, buttonPlayer1);
        StartRoutine(initializeRankings());
        StartRoutine(initializeRemainingTime());
        StartRoutine(getSelectedCountryWeek());
        podium.StartRoutine(podium.showWeekWinner());
    }

    private void OnCountryShown(ScriptableCountry country)
    {
        // homeID follows the country on show, and rankingOnline.PostResult later credits the match
        // to it.
        WorldRankingData.Instance.homeID = country.ID;
        list.FocusCountry(country);
    }

    // ---- the service's answers

    private IEnumerator<Wait> initializeRankings()
    {
        yield return Wait.For(StartRoutine(Service.GetScores()));
        // After a failed request this shows the table received before, or the notice if there was
        // none.
        list.Show(WorldRankingData.Instance, chooser.menu.countries);
        // Show has built new rows, so a country that was already on view needs its highlight
        // again.
        if (chooser.Shows == CountryChooser.View.Country)
            list.FocusCountry(chooser.Country);
    }

    /// <summary>Asks once, then counts down on the device. Without an answer there is no clock.</summary>
    private IEnumerator<Wait> initializeRemainingTime()
    {
        var clock = RemainingText.Object.Parent!;
        clock.Active = false;
        yield return Wait.For(StartRoutine(Service.getRemainingTime()));
        if (Service.Remaining is not { } left)
            yield break;
        clock.Active = true;
        while (true)
        {
            RemainingText.Say("ranking/ends in", TimeLeft.InCapitals(left));
            left -= TimeSpan.FromSeconds(1);
            if (left < TimeSpan.Zero)
            {
                // Zero is still displayed before this: left then falls to -1 second and turns into
                // 6 days 23:59:59 of the new week.
                left += TimeSpan.FromDays(7);
                yield return Wait.RealSeconds(WeekEndPause);
                podium.StartRoutine(podium.showWeekWinner());
                StartRoutine(initializeRankings());
                StartRoutine(getSelectedCountryWeek());
            }

            yield return Wait.RealSeconds(1);
        }
    }

    private IEnumerator<Wait> getSelectedCountryWeek()
    {
        yield return Wait.For(StartRoutine(Service.getWeekNumber()));
        int country = PrefsContainer.Instance.GetInt(CountryKey, rankingOnline.NoCountry);
        bool wasChosen = selectedWeekCountry;
        // Two tests are needed. While the service has not told its week, IsThisWeek accepts even
        // the default -1, and only the range test then rejects NoCountry. With week 42 known, a
        // choice stored for week 41 fails the first test.
        selectedWeekCountry = Service.IsThisWeek(PrefsContainer.Instance.GetInt(WeekKey, -1)) && country >= 0 && country < chooser.menu.countries.getMaxID();
        if (selectedWeekCountry)
        {
            chooser.ShowCountry(country);
            chooser.panel.HideControls();
        }
        else if (wasChosen)
        {
            // The week has ended while the screen was open: no kick-off without a new choice.
            chooser.updateContinent();
            Enter(menuSection.select, buttonPlayer1);
        }

        // Set after a failed request too, so that an unreachable service delays "Play" but does
        // not block it.
        weekCountryObtained = true;
    }

    // ---- input

    private void Enter(menuSection section, buttonMenu lit)
    {
        activeSection = section;
        Array.ForEach([buttonPlayer1, buttonCups, buttonExit], static button => button.active());
        lit.sinksWhenSelected = section != menuSection.pressStart;
        if (section == menuSection.select)
            lit.highlight();
        else
            lit.select();
        if (section == menuSection.continent)
            chooser.panel.FocusContinent();
        playText.Key = section == menuSection.pressStart ? "match/kick-off" : "menu/play";
    }

    private void Enter(menuSection section, buttonMenu lit, string sound)
    {
        Enter(section, lit);
        EventManager.TriggerEvent(sound);
    }

    protected override void OnPress(int seat, MenuKey key)
    {
        // The first matching arm wins, so the order matters: paging works in every section, and
        // Select and Back must stand before the arm that hands the remaining keys to the chooser.
        // A key without an arm does nothing.
        switch (activeSection, key)
        {
            case (_, MenuKey.Previous or MenuKey.Next): list.Page(StepOf(key)); break;
            case (menuSection.select, _): OnButtons(key); break;
            case (menuSection.ranking, MenuKey.Up or MenuKey.Down): list.Step(StepOf(key)); break;
            case (menuSection.ranking, MenuKey.Back): Enter(menuSection.select, buttonCups, GameEvents.UICancel); break;
            case (menuSection.continent, MenuKey.Back): Enter(menuSection.select, buttonPlayer1, GameEvents.UIContinentBack); break;
            case (menuSection.continent, MenuKey.Select):
                // Enter is not needed, since the buttons and the play text look the same in
                // continent and country.
                activeSection = menuSection.country;
                chooser.EnterContinent();
                break;
            case (menuSection.country, MenuKey.Back):
                chooser.LeaveCountry();
                Enter(menuSection.continent, buttonPlayer1);
                break;
            case (menuSection.country, MenuKey.Select): AskSelectCountry(); break;
            case (menuSection.continent or menuSection.country, _): chooser.Browse(key); break;
            case (menuSection.pressStart, MenuKey.Select): Play(); break;
            case (menuSection.pressStart, MenuKey.Back): Enter(menuSection.select, buttonPlayer1, GameEvents.UICancel); break;
        }
    }

    private void OnButtons(MenuKey key)
    {
        switch (key)
        {
            case MenuKey.Up: Enter(menuSection.select, buttonExit); break;
            case MenuKey.Down when buttonExit.isHighlighted(): Enter(menuSection.select, buttonPlayer1); break;
            case MenuKey.Left when buttonCups.isHighlighted(): Enter(menuSection.select, buttonPlayer1, GameEvents.UIPrevTeam); break;
            case MenuKey.Right when buttonPlayer1.isHighlighted(): Enter(menuSection.select, buttonCups, GameEvents.UINextTeam); break;
            case MenuKey.Back: buttonExit.DoAction(); break;
            // First throws if no button is highlighted, which is why the select section must be
            // entered through Enter.
            case MenuKey.Select: new[] { buttonPlayer1, buttonCups, buttonExit }.First(static button => button.isHighlighted()).DoAction(); break;
        }
    }

    /// <summary>"Play": on to the next step towards the match.</summary>
    public void button1Action()
    {
        // Once the choice is under way, the button acts as the Select key of the current section.
        if (activeSection is not (menuSection.select or menuSection.ranking))
        {
            Click(MenuKey.Select);
        }
        else if (selectedWeekCountry)
        {
            // A choice that already holds needs no question and leads straight to the kick-off
            // prompt.
            EventManager.TriggerEvent(GameEvents.UISelect);
            selectCountry();
        }
        else if (weekCountryObtained)
        {
            Enter(menuSection.continent, buttonPlayer1, GameEvents.UISelect);
            chooser.updateContinent();
        }
    }

    /// <summary>A click on the map or its flags, wherever the cursor was.</summary>
    public void Confirm()
    {
        // The section is set from what the chooser shows, so that the Select below asks about a
        // country or opens a continent.
        Enter(chooser.Shows == CountryChooser.View.Country ? menuSection.country : menuSection.continent, buttonPlayer1);
        Click(MenuKey.Select);
    }

    /// <summary>"Table": up and down scroll it.</summary>
    public void button2Action() => Enter(menuSection.ranking, buttonCups, GameEvents.UISelect);

    // ---- the choice

    private void AskSelectCountry()
    {
        var country = chooser.Country;
        confirmation.screen.Find<Label>("title").Say("ranking/choose", country.TranslatedName);
        confirmation.screen.Find<Image>("flag").Sprite = country.LargeFlag;
        ShowKits();
        // Nothing is chosen or stored yet; selectCountry does that when the dialog calls it.
        confirmation.Open(selectCountry);
    }

    private void ShowKits() => confirmation.screen.Find<KitCards>("kits").Show(chooser.Country, chooser.Team.camiseta);

    /// <summary>A click on a shirt in the question.</summary>
    public void ClickKit(int kit)
    {
        // Wear comes first, because ShowKits reads the worn shirt back from the chooser's team.
        chooser.Wear(kit);
        ShowKits();
    }

    private void selectCountry()
    {
        Enter(menuSection.pressStart, buttonPlayer1);
        chooser.Celebrate();
        // Set without waiting for the service, so clicks on the chooser stop at once.
        selectedWeekCountry = true;
        // The ID is taken now, so both writes store the same country whatever the chooser shows by
        // then.
        StartRoutine(selectedCountry(chooser.Country.ID));
    }

    /// <summary>Stores the choice at once, because the player may be gone before the service answers, and again with its answer.</summary>
    private IEnumerator<Wait> selectedCountry(int countryID)
    {
        Store();
        yield return Wait.For(StartRoutine(Service.getWeekNumber()));
        Store();

        void Store()
        {
            PrefsContainer.Instance.SetInt(CountryKey, countryID);
            // 0 means that the week is unknown; the key then keeps its former value.
            if (Service.weekNumber > 0)
                PrefsContainer.Instance.SetInt(WeekKey, Service.weekNumber);
        }
    }

    private static void Play()
    {
        EventManager.TriggerEvent(GameEvents.UIStart);
        selectAwayTeam();
        StandAloneMenu.GoTo(FormationScreens.SceneName);
    }

    private static void selectAwayTeam()
    {
        // The draw comes first, because awayID is copied from the away team in matchData.
        QuickMatch.DrawRival();
        WorldRankingData.Instance.awayID = matchData.Instance.awayTeam.country!.ID;
        controllersManager.SeatAlone();
    }
}
