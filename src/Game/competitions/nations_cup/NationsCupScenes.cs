/*
 * Registers the builders of the country choice and of the board, and routes the results of
 * finished cup matches into worldCupData. Each builder lays out its screen files, then hands the
 * parts to WorldCupMenu or worldCupScene through their fields, along with the callbacks for
 * clicks. What a key or click does is decided in those two classes, which rely on the fields being
 * filled before their first frame.
 */
namespace Sevens.Competitions;

/// <summary>Builds the Nations Cup's two scenes, from the screen files "nations_*".</summary>
internal static class NationsCupScenes
{
    public const string Choice = "Nations Select", Board = "WorldCup Menu";

    private const int SquadSize = 7;
    private const float SquadStep = 118;

    public static void Register()
    {
        StandAloneMenu.Register(Choice, BuildChoice);
        StandAloneMenu.Register(Board, BuildBoard);
        // The instance is fetched when a result arrives, not at registration. Take's answer names
        // the scene that follows the match.
        GameManagerState_End.TakeResults(matchData.GameMode.intCup, static result => worldCupData.Instance.Take(result));
    }

    private static void BuildChoice(StandAloneMenu menu) => menu.Object.Add<WorldCupMenu>(choice =>
    {
        menu.Layout("ground_blue");
        choice.chooser = CountryChooserPanel.AddTo(menu, 0);
        // A lambda, because the answer changes with the section the cursor is in and has to be
        // read at each click.
        choice.chooser.takesClicks = () => choice.TakesClicks;
        choice.chooser.confirm = choice.Confirm;

        Purse.AddTo(menu);
        var screen = menu.Layout("nations_select");
        choice.buttonExit = choice.AddExitButton(screen);
        choice.buttonPlayer1 = choice.AddButton(screen, "team/country", choice.ChooseCountryTab);
        choice.buttonPlayer1.sinksWhenSelected = true;
        choice.buttonCups = choice.AddButton(screen, "menu/cup", choice.button2Action);
        // While this button is hidden, Back on the map leaves the screen at once instead of going
        // to the tabs; WorldCupMenu.OnContinent tests for it.
        choice.buttonCups.Object.Active = false;
        choice.pressStartText = screen.Find<Button>("start");
        choice.OnClick(choice.pressStartText, MenuKey.Select);

        choice.playersContainer = screen.Place("squad");
        choice.poster = screen.Place("poster");
        choice.playersText = screen.Find<Label>("squad list");
        choice.playersText.IsPlain = true;
        choice.hints = screen.Find<Label>("hints");
        choice.squad = [.. screen.Repeat("footballer", SquadSize, i => new Vector2(i * SquadStep, 0))
            .Select(place => FigureView.AddTo((RectTransform)place.Transform, isCaptain: false))];
    });

    private static void BuildBoard(StandAloneMenu menu) => menu.Object.Add<worldCupScene>(board =>
    {
        menu.Layout("ground_blue");
        board.countriesMan = menu.countries;
        board.lockerData = menu.locker;
        board.announcer = AddAnnouncer(menu.Object);
        board.GroupsContainer = new CupGroupsView(menu.Layout("nations_groups"));
        // The direction of the slide is worked out at the click, against the group shown then:
        // from C, a click on A slides with -1 and one on F with 1.
        foreach (var (group, card) in board.GroupsContainer.cards.Index())
            board.OnClick(card, () => board.ShowGroup(group, group < board.selectedGroup ? -1 : 1));
        board.CupContainer = new CupBracketView(menu.Layout("nations_knockout"));
        AddControls(board, menu.Layout("nations_board"));
        Purse.AddTo(menu);

        board.IntroContainer = menu.Layout("nations_intro").Object.Add<CanvasGroup>();
        var champion = menu.Layout("nations_champion");
        board.WinContainer = champion.Object.Add<CanvasGroup>();
        // Sends the same key as a press of Select, which worldCupScene answers with EndWin while
        // the overlay waits.
        board.OnClick(champion.Find<Button>("menu/go on"), MenuKey.Select);
        // ShowChampion dresses each figure as the squad member whose index is paired with it here.
        // The mates have fixed indexes, the captain's comes from the player's settings.
        board.champions = [Champion("mate left", "Victory", 3), Champion("mate right", "Rallying", 6), Champion("captain", "Cheering", matchData.Instance.playerToCustomize)];
        board.leaveQuestion = MenuDialog.AddTo(menu, "nations_leave");

        (FigureView, int) Champion(string place, string cheer, int squadIndex) =>
            (FigureView.AddTo(champion.FindPlace(place), cheer, isCaptain: false), squadIndex);
    });

    private static void AddControls(worldCupScene board, ScreenLayout screen)
    {
        board.controls = screen;
        // worldCupScene.OnLateFrame fetches this group in every frame to lock the controls under
        // an overlay, and would fail on null without it.
        screen.Object.Add<CanvasGroup>();
        board.ButtonPlayer = board.AddButton(screen, "play", board.Play);
        board.ButtonGroups = board.AddButton(screen, "nations/groups", board.ClickGroups);
        board.ButtonGroups.sinksWhenSelected = true;
        screen.Find<Label>("home name").WrapsIfTight = screen.Find<Label>("away name").WrapsIfTight = true;
        board.ModelHome = FigureView.AddTo(screen.FindPlace("home footballer"), turn: -16, isCaptain: false);
        board.ModelAway = FigureView.AddTo(screen.FindPlace("away footballer"), turn: 16, isCaptain: false);
        board.upButton = board.AddArrow(screen, "kit up", MenuKey.Up);
        board.downButton = board.AddArrow(screen, "kit down", MenuKey.Down);
    }

    private static CupAnnouncer AddAnnouncer(SceneObject holder) => holder.Add<CupAnnouncer>(announcer =>
    {
        announcer.isEliminatedClips = [Voice("eliminated1"), Voice("eliminated2")];
        announcer.WonTheLastMatchClips = [Voice("win1"), Voice("win2")];
        announcer.youWinClips = [Voice("tournamentWin")];
    });

    /// <summary>
    /// The string is not interpolated, so "{lang}" reaches SoundClip.Find as it stands.
    /// </summary>
    private static SoundClip Voice(string name) => SoundClip.Find("voice/{lang}/" + name);
}
