/*
 * Registers builders for the three season tables, their shared title and the back button. Build
 * puts one LigueManager on the piece's root and hands it to the table, the next-match panel, the
 * intro and the final board, so they all read the same season. The intro and the final board also
 * share the table's CanvasGroup. The helpers mostly connect layout places, found by name, to
 * component fields; the season's rules stay in LigueManager.
 */
namespace Sevens.Competitions;

/// <summary>Builds the three league screens: table and next match, the intro of a new season, and the final board.</summary>
internal static class LeagueScreen
{
    public static void Register()
    {
        ComponentUIID[] tables = [ComponentUIID.season_table_1, ComponentUIID.season_table_2, ComponentUIID.season_table_3];
        // The position in this array picks the league, so the tables must stand in the same order
        // as CompetitionLists.Leagues.
        foreach (var (index, table) in tables.Index())
            MenuScene.AddPiece(table, piece => Build(piece, CompetitionLists.Leagues[index]));
        MenuScene.AddPiece(ComponentUIID.season_mode_title, BuildTitle);
        MenuScene.AddPiece(ComponentUIID.season_mode_back, static piece =>
        {
            piece.Layout("competition_hints");
            piece.Back(ScreensUIID.screen_season_select);
        });
    }

    private static void BuildTitle(MenuPiece piece)
    {
        // Keyed by screen name, so two leagues with the same screen would make ToDictionary throw.
        // The lambda below looks up the current scene and gives null for a screen that is not
        // listed.
        var titles = CompetitionLists.Leagues.ToDictionary(static league => league.screen, static league => (league.NameKey, league.Icon));
        titles[nameof(ScreensUIID.screen_season_select)] = ("menu/league", Resources.Need<Sprite>("Icons/league"));
        CompetitionTitle.AddTo(piece, () => titles.TryGetValue(LoadMultipleScenes.Current!.GetCurrentSceneName(), out var title) ? title : null);
    }

    private static void Build(MenuPiece piece, CompetitionLists.League league)
    {
        var manager = piece.Root.Add<LigueManager>(it =>
        {
            // The text must be a whole number or int.Parse throws. It also indexes
            // LigueManager.Data, whose usable entries are 1 to 3.
            it.liguenumber = int.Parse(league.seasonJsonName);
            it.teams = league.teams;
            it.screenName = league.screen;
            // When the menu is ready, the manager copies its screen, number and team count to
            // matchData, so the next match counts for this league.
            it.updateLigueNumber = true;
        });
        var season = piece.Layout("season_table");
        // One group over the whole table: InitSeasonHandler sets its alpha to 0 during the intro
        // and back to 1 in Hide.
        var seasonContainer = season.Object.Add<CanvasGroup>();
        season.Find<Image>("league icon").Sprite = league.Icon;
        // LigueManager.RestartBoard searches below the manager's own object for the table and the
        // next-match panel, so both must stay under piece.Root to be redrawn.
        AddTable(season, manager);
        AddNextMatch(piece, season, manager);
        AddIntro(piece, seasonContainer, manager);
        AddEnd(piece, seasonContainer, manager, league.Icon);
        if (DebugMode.IsOn)
            AddDebugButtons(season.Object, manager);
    }

    private static void AddTable(ScreenLayout season, LigueManager manager)
    {
        var table = ToolHandler.AddTo<LigueToolHandler>(season.Object, "rows", it =>
        {
            it.ligue = manager;
            it.matchDayText = season.Find<Label>("match day");
            it.ownFontColor = Style.Color("night");
        });
        var row = table.window!.Card;
        row.Add<SeasonComponentHandler>(it =>
        {
            it.position = Text("position");
            it.team = Text("team");
            it.games = Text("games");
            it.points = Text("points");
            it.win = Text("win");
            it.draw = Text("draw");
            it.lose = Text("lose");
            it.goalDif = Text("goalDif");
            it.flag = ScreenLayout.Find<Image>(row, "flag");
            // Child objects rather than labels, because SeasonComponentHandler.Show switches them
            // on and off for each row.
            it.ownTeam = row.Child("own")!;
            it.ownStar = row.Child("star")!;
            it.leader = row.Child("leader")!;
        });
        Text("team").IsPlain = true;
        // The same card is listed once per team, so 8 teams give 8 references to one object.
        // LigueToolHandler.Fill takes table[i] for button i, so there must not be more rows than
        // teams.
        table.buttons = [.. Enumerable.Repeat((RectTransform)row.Transform, manager.teams)];

        Label Text(string name) => ScreenLayout.Find<Label>(row, name);
    }

    private static void AddNextMatch(MenuPiece piece, ScreenLayout season, LigueManager manager)
    {
        var panel = season.Object.Child("next match")!.Add<NextMatchUI>(it =>
        {
            it.ligueManager = manager;
            it.forceNextFlags = true;
            it.useModels = false;
            it.team1 = season.Find<Image>("own flag");
            it.team2 = season.Find<Image>("rival flag");
            it.name1 = season.Find<Label>("own name");
            it.name2 = season.Find<Label>("rival name");
        });
        panel.name1.IsPlain = panel.name2.IsPlain = true;
        var counter = piece.Root.Add<TimeCounter>(it =>
        {
            it.ligueMan = manager;
            it.clock = season.Find<Label>("clock");
            it.clockKey = "league/time left";
            it.mask = season.Find<Image>("time bar");
        });
        counter.clock.EvenDigits = true;

        var play = season.Find<Button>("play");
        play.Object.Add<TakesFocus>();
        // Stores the day's rival in Rivals.Current and the match day in matchData before the
        // versus screen needs them. With 8 teams, day 0 pairs the player with team 7 and day 1
        // with team 1.
        play.Clicked.Add(manager.UpdateNextOpponent);
        piece.LeadTo(play, ScreensUIID.screen_vs, matchData.GameMode.seasson);
    }

    private static void AddIntro(MenuPiece piece, CanvasGroup seasonContainer, LigueManager manager)
    {
        var intro = piece.Layout("season_start");
        var handler = piece.Root.Add<InitSeasonHandler>(it =>
        {
            it.ligueMan = manager;
            it.introContainer = intro.Object;
            it.seasonContainer = seasonContainer;
            it.reward = intro.Find<Label>("prize");
            // Seven places, "rival 1" to "rival 7". ShowRivals takes the smaller of this count and
            // teams - 1, so a larger league introduces only its first seven rivals.
            it.rivals = [.. Enumerable.Range(1, 7).Select(number => intro.Place($"rival {number}"))];
        });
        intro.Find<Button>("kick-off").Clicked.Add(handler.Hide);
    }

    private static void AddEnd(MenuPiece piece, CanvasGroup seasonContainer, LigueManager manager, Sprite icon)
    {
        var board = RectTransform.Make("board", piece.Content).Fill().Object;
        // The won, lost and end layouts are all built inside this board, so making it inactive
        // hides them together.
        board.Active = false;
        board.Add<DelaysOffers>();
        var won = ScreenLayout.Build("season_won", board);
        var lost = ScreenLayout.Build("season_lost", board);
        var end = ScreenLayout.Build("season_end", board);
        won.Find<Image>("league icon").Sprite = icon;
        // Written once while building, so the manager must already have its league number; PrizeOf
        // gives 0 for numbers other than 1 to 3.
        end.Find<Label>("prize").Text = "+" + manager.Prize;
        FigureView.AddTo(won.FindPlace("captain"), CompetitionPoses.Champion, turn: -16).expression = Expression.Happy;
        FigureView.AddTo(lost.FindPlace("captain"), CompetitionPoses.Beaten, turn: -16).expression = Expression.Glum;

        piece.Root.Add<GoToScreenUI>(static door =>
        {
            door.gotoScreen = nameof(ScreensUIID.screen_season_select);
            door.setGameMode = false;
            door.setAsLastScreen = false;
        });
        var handler = piece.Root.Add<EndSeasonHandler>(it =>
        {
            it.ligueMan = manager;
            it.seasonContainer = seasonContainer;
            it.board = board;
            it.placeText = end.Find<Label>("own place");
            // The group was added to the season table's own object, so these two are children of
            // that layout, not of the board.
            it.nextMatch = seasonContainer.Object.Child("next match")!;
            it.finishLeague = seasonContainer.Object.Child("season over")!;
            // Each outcome pairs a full layout with a place on the end board. "own place" belongs
            // to the losing group and also holds the label in placeText.
            it.winContainer = [won.Object, end.Place("won")];
            it.loseContainer = [lost.Object, end.Place("own place")];
            it.podium = [end.Place("place 1"), end.Place("place 2"), end.Place("place 3")];
        });
        piece.Find<Button>("finish").Clicked.Add(handler.OnEndSeasson);
        end.Find<Button>("go on").Clicked.Add(handler.Leave);

        end.Place("go on").Add<TakesFocus>();
        piece.Place("finish").Add<TakesFocus>();
        piece.Place("finish").Add<DelaysOffers>();
    }

    private static void AddDebugButtons(SceneObject season, LigueManager manager)
    {
        var buttons = ScreenLayout.Build("season_debug", season);
        // Each click records a whole match day with random goals, shows the player's score in
        // these two labels, then saves and redraws the table.
        var simulate = season.Add<SimulateMatch>(it =>
        {
            it.ligueManager = manager;
            it.result1 = buttons.Find<Label>("own goals");
            it.result2 = buttons.Find<Label>("rival goals");
        });
        buttons.Find<Button>("simulate").Clicked.Add(simulate.OnSimulateMatch);
        // The league number is copied here, while building, so the manager must be set up before
        // this runs.
        buttons.Find<Button>("delete").Clicked.Add(season.Add<DeleteSeason>(it => it.seasonNumber = manager.liguenumber).onClick);
    }
}
