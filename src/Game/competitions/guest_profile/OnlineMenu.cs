/*
 * Drives the guest menu as a small state machine fed by key presses. While active_section is none,
 * keys move between three buttons; otherwise they go to the country chooser, first for a
 * continent, then for a country. Light ends any choice and moves the highlight, so it is the way
 * back to the buttons from both. The guest's results are fetched alongside and fill the labels
 * when the reply has been handled.
 */
namespace Sevens.Competitions;

/// <summary>
/// The scene "Online Menu": the guest profile, a choice of country, and a "ranked" match against the computer that counts for nothing.
/// Only the debug panel leads here.
/// </summary>
public sealed class OnlineMenu : PolledScreen
{
    public enum section { none, continent, country }

    public const string SceneName = "Online Menu";

    public CountryChooser chooser = null!;
    public buttonMenu countryButton = null!, rankedMatchButton = null!, inviteFriendButton = null!;
    public Label win = null!, lose = null!, draw = null!, userName = null!;

    public section active_section { get; private set; }

    public static void Register()
    {
        StandAloneMenu.Register(SceneName, menu => menu.Object.Add<OnlineMenu>(online => online.Build(menu)));
        DebugPanel.Add(SceneName, static () => StandAloneMenu.GoTo(SceneName));
    }

    private void Build(StandAloneMenu menu)
    {
        menu.Layout("ground_blue");
        chooser = CountryChooserPanel.AddTo(menu, 0);
        chooser.choosesKit = false;
        // The chooser takes clicks only during a choice; without this a click could change the
        // country while the buttons have the keys.
        chooser.takesClicks = () => Listens && active_section != section.none;
        // Confirming in the chooser is passed on as a Select press, so the change of section stays
        // in OnPress.
        chooser.confirm = () => Click(MenuKey.Select);
        var screen = menu.Layout("online_menu");
        countryButton = AddButton(screen, "team/country", ChooseCountry);
        rankedMatchButton = AddButton(screen, "menu/play", PlayRankedMatch);
        inviteFriendButton = AddButton(screen, "friends/invite", static () => { });
        win = screen.Find<Label>("win");
        lose = screen.Find<Label>("lose");
        draw = screen.Find<Label>("draw");
        userName = screen.Find<Label>("name");
    }

    /// <summary>
    /// The download is started but not waited for, so the buttons can be used before the results
    /// arrive.
    /// </summary>
    protected override void OnFirstFrame()
    {
        QuickMatch.SetFreeMode(matchData.GameMode.Online);
        countryButton.highlight();
        chooser.updateContinent();
        StartRoutine(WaitDownload());
    }

    /// <summary>
    /// GetUser stores the reply's numbers in userOnline before this goes on. A word that is missing
    /// or no number leaves that value and the later ones as they were, so the labels then show
    /// earlier results, or zeros if there were none.
    /// </summary>
    private IEnumerator<Wait> WaitDownload()
    {
        var usersManager = userOnline.Instance;
        yield return Wait.For(StartRoutine(usersManager.GetUser()));
        win.Text = $"{usersManager.win}";
        lose.Text = $"{usersManager.lose}";
        draw.Text = $"{usersManager.draw}";
        userName.Text = usersManager.Name;
    }

    /// <summary>
    /// The first case takes every key while no choice is open, so the rest concern the chooser
    /// only. Keys other than Select and Back fall through to Browse. The seat is not looked at.
    /// </summary>
    protected override void OnPress(int seat, MenuKey key)
    {
        switch (active_section, key)
        {
            case (section.none, _):
                OnButtons(key);
                break;
            case (section.continent, MenuKey.Select):
                active_section = section.country;
                chooser.EnterContinent();
                break;
            case (section.continent, MenuKey.Back):
                Light(countryButton, GameEvents.UICancel);
                break;
            case (section.country, MenuKey.Select):
                chooser.Celebrate();
                Light(rankedMatchButton, GameEvents.UICountrySelect);
                break;
            case (section.country, MenuKey.Back):
                active_section = section.continent;
                chooser.LeaveCountry();
                break;
            default:
                chooser.Browse(key);
                break;
        }
    }

    /// <summary>
    /// Right leads from the country to the match button and Down from there to the invitation; Up
    /// goes back one step, and Left returns to the country from either. Keys that fit no case are
    /// ignored.
    /// </summary>
    private void OnButtons(MenuKey key)
    {
        switch (key)
        {
            case MenuKey.Left when !countryButton.isHighlighted(): Light(countryButton, GameEvents.UIPrevTeam); break;
            case MenuKey.Right when countryButton.isHighlighted(): Light(rankedMatchButton, GameEvents.UINextTeam); break;
            case MenuKey.Up when inviteFriendButton.isHighlighted(): Light(rankedMatchButton, GameEvents.UIPrevTeam); break;
            case MenuKey.Down when rankedMatchButton.isHighlighted(): Light(inviteFriendButton, GameEvents.UINextTeam); break;
            case MenuKey.Select when countryButton.isHighlighted(): ChooseCountry(); break;
            case MenuKey.Select when rankedMatchButton.isHighlighted(): PlayRankedMatch(); break;
            case MenuKey.Back: StandAloneMenu.GoToMainMenu(); break;
        }
    }

    /// <summary>
    /// Clears all three buttons before lighting one, since OnButtons reads the position from the
    /// highlight and two lit buttons would confuse it.
    /// </summary>
    private void Light(buttonMenu lit, string sound)
    {
        active_section = section.none;
        Array.ForEach([countryButton, rankedMatchButton, inviteFriendButton], static button => button.active());
        lit.highlight();
        EventManager.TriggerEvent(sound);
    }

    private void ChooseCountry()
    {
        Light(countryButton, GameEvents.UISelect);
        countryButton.select();
        // Must follow Light, which sets the section to none; the other way round, keys would stay
        // with the buttons.
        active_section = section.continent;
        chooser.updateContinent();
    }

    private void PlayRankedMatch()
    {
        // -1 means that no country is chosen yet, and the press then does nothing.
        if (chooser.countrySelected == -1)
            return;
        // The rival is drawn before the formation scene is opened.
        QuickMatch.DrawRival();
        StandAloneMenu.GoTo(FormationScreens.SceneName);
    }
}
