/*
 * Runs the choice as a state machine: activeSection says where the cursor is, and OnPress hands
 * each key to the handler of that section. The way leads from the map to a country and on to the
 * start prompt, where Select loads the board; Back retraces it. The chooser does the browsing and
 * reports through CountryShown, upon which ShowSquad dresses the figures and fills the list.
 * OnLateFrame derives from this state what is visible and which hints apply.
 */
namespace Sevens.Competitions;

/// <summary>Chooses country and kit for a new Nations Cup, beside the country's squad. Opening it ends the cup before.</summary>
public sealed class WorldCupMenu : PolledScreen
{
    public enum menuSection { exit, select, continent, country, pressStart }

    private const string Hints = "<sprite=Select>  <text=menu/choose>     <sprite=Back>  <text=menu/back>";
    private const string BrowseHints = "<sprite=UILeft> <sprite=UIRight>  <text=menu/change>     " + Hints;

    /// <summary>Higher shirt numbers are not on the squad list.</summary>
    private const int HighestListedNumber = 98;

    public CountryChooser chooser = null!;
    public buttonMenu buttonPlayer1 = null!, buttonExit = null!;

    /// <summary>A tab for further cups. There are none, so the scene hides it.</summary>
    public buttonMenu buttonCups = null!;

    public Button pressStartText = null!;

    /// <summary>Shown with a country; <see cref="poster"/> is shown with the map.</summary>
    public SceneObject playersContainer = null!, poster = null!;

    /// <summary>In squad order.</summary>
    public FigureView[] squad = [];

    public Label playersText = null!, hints = null!;

    /// <summary>False: the cups tab is open.</summary>
    private bool countrySelectSection = true;

    public menuSection activeSection { get; private set; }

    /// <summary>
    /// Off at the start prompt, where Confirm would turn a click on the map into the Select that
    /// loads the board.
    /// </summary>
    public bool TakesClicks => Listens && countrySelectSection && activeSection != menuSection.pressStart;

    /// <summary>
    /// The board tests this flag when it opens and then draws new groups. Leaving this screen
    /// without choosing therefore gives up the running cup too.
    /// </summary>
    protected override void OnEnabled() => worldCupData.Instance.Lose = true;

    protected override void OnFirstFrame()
    {
        QuickMatch.SetFreeMode(matchData.GameMode.intCup);
        // Subscribed before the map opens, so that a country reported during the opening is not
        // missed.
        chooser.CountryShown += ShowSquad;
        button1Action();
    }

    protected override void OnLateFrame()
    {
        playersContainer.Active = chooser.Shows == CountryChooser.View.Country;
        poster.Active = !playersContainer.Active;
        pressStartText.Object.Active = activeSection == menuSection.pressStart;
        hints.Text = activeSection is menuSection.continent or menuSection.country ? BrowseHints : Hints;
    }

    /// <summary>Opens the map.</summary>
    public void button1Action()
    {
        activeSection = menuSection.continent;
        countrySelectSection = true;
        buttonCups.active();
        buttonExit.active();
        buttonPlayer1.select();
        chooser.updateContinent();
        chooser.panel.FocusContinent();
    }

    /// <summary>
    /// Adds the sound that the opening in OnFirstFrame does without.
    /// </summary>
    public void ChooseCountryTab()
    {
        button1Action();
        EventManager.TriggerEvent(GameEvents.UISelect);
    }

    /// <summary>
    /// activeSection keeps its value. With countrySelectSection false, the handlers for map,
    /// country and start prompt no longer match in OnPress, and Back leads to ShowTabs.
    /// </summary>
    public void button2Action()
    {
        countrySelectSection = false;
        buttonPlayer1.active();
        buttonCups.select();
    }

    private void ShowSquad(ScriptableCountry country)
    {
        // OnLateFrame would show the container only later in the frame; this way the figures are
        // dressed and start to play in an active one.
        playersContainer.Active = true;
        foreach (var (i, figure) in squad.Index())
        {
            figure.dresser.InitialSetup(country, chooser.Team.camiseta, chooser.Team.camisetaArquero, null, i, 0);
            figure.dresser.Look(Expression.Usual);
            figure.Play(figure.pose);
        }

        // Index() stands before Where so that man.Index remains the place in the squad: if the
        // second man is left out, the third still asks skinner for index 2. A man numbered 98 is
        // listed, one numbered 99 is not.
        var listed = country.jugador.Index().Where(man => man.Item.numeroCamiseta is >= 0 and <= HighestListedNumber)
            .Select(man => (Number: skinner.ShirtNumberOf(country, man.Index, 0), Name: skinner.NameOf(country, man.Index, 0))).OrderBy(man => man.Number);
        playersText.Text = string.Concat(listed.Select(man => $"{man.Number}-{man.Name}\n"));
    }

    // ---- input

    protected override void OnPress(int seat, MenuKey key)
    {
        // The first matching case wins. Up on the map therefore goes to the exit button and never
        // reaches OnContinent.
        switch (activeSection, key)
        {
            // The guard applies to both patterns joined by "or", so with the cups tab open Back
            // falls through to the next case.
            case (menuSection.exit, MenuKey.Select) or (menuSection.exit or menuSection.select, MenuKey.Back) when countrySelectSection:
                buttonExit.DoAction();
                break;
            case (_, MenuKey.Back) when !countrySelectSection:
                ShowTabs(buttonCups, GameEvents.UICancel);
                break;
            case (menuSection.exit, MenuKey.Down) or (menuSection.select, MenuKey.Select):
                ChooseCountryTab();
                break;
            case (menuSection.select or menuSection.continent, MenuKey.Up):
                activeSection = menuSection.exit;
                buttonPlayer1.active();
                buttonExit.highlight();
                break;
            case (menuSection.continent, _) when countrySelectSection: OnContinent(key); break;
            case (menuSection.country, _) when countrySelectSection: OnCountry(key); break;
            case (menuSection.pressStart, _) when countrySelectSection: OnPressStart(key); break;
        }
    }

    /// <summary>A click on the map or its flags, wherever the cursor was.</summary>
    public void Confirm()
    {
        // With the cursor on the exit button or the tabs, Select would leave the screen or just
        // open the map, so the cursor moves to the map first.
        if (activeSection is menuSection.exit or menuSection.select)
            button1Action();
        Click(MenuKey.Select);
    }

    /// <summary>
    /// Also the way out of the cups tab, as it sets countrySelectSection again. Both tabs are reset
    /// before one is lit, so that the other does not keep its old look.
    /// </summary>
    private void ShowTabs(buttonMenu lit, string sound)
    {
        activeSection = menuSection.select;
        countrySelectSection = true;
        buttonPlayer1.active();
        buttonCups.active();
        lit.highlight();
        EventManager.TriggerEvent(sound);
    }

    private void OnContinent(MenuKey key)
    {
        if (key == MenuKey.Select)
        {
            activeSection = menuSection.country;
            chooser.EnterContinent();
        }
        else if (key != MenuKey.Back)
        {
            chooser.Browse(key);
        }
        else if (buttonCups.Object.Shown)
        {
            ShowTabs(buttonPlayer1, GameEvents.UIContinentBack);
        }
        else
        {
            buttonExit.DoAction(); // with one tab there is nothing to choose among the tabs
        }
    }

    private void OnCountry(MenuKey key)
    {
        if (key == MenuKey.Select)
        {
            selectedCountry();
        }
        else if (key == MenuKey.Back)
        {
            activeSection = menuSection.continent;
            chooser.LeaveCountry();
            chooser.panel.FocusContinent();
        }
        else
        {
            chooser.Browse(key);
        }
    }

    private void selectedCountry()
    {
        // The start button appears through this value, in OnLateFrame. Until Back resets it,
        // OnPress sends keys to OnPressStart.
        activeSection = menuSection.pressStart;
        Focus.Current = pressStartText;
        chooser.Celebrate();
        Array.ForEach(squad, chooser.menu.celebrations.Animate);
        EventManager.TriggerEvent(GameEvents.UICountrySelect);
    }

    /// <summary>
    /// Other keys are ignored, so country and kit cannot change behind the prompt.
    /// </summary>
    private void OnPressStart(MenuKey key)
    {
        if (key == MenuKey.Select)
        {
            EventManager.TriggerEvent(GameEvents.UIStart);
            StandAloneMenu.GoTo(NationsCupScenes.Board);
        }
        else if (key == MenuKey.Back)
        {
            activeSection = menuSection.country;
            // Draws the country again and takes the focus back from the start button, which
            // OnLateFrame is about to hide.
            chooser.updateCountry();
            chooser.panel.FocusCountry();
            EventManager.TriggerEvent(GameEvents.UICancel);
        }
    }
}
