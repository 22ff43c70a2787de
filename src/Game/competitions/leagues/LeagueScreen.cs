namespace Sevens.Competitions;

/// <summary>Builds the three league screens: table and next match, the intro of a new season, and the final board.</summary>
internal static class LeagueScreen
{
    public static void Register()
    {
        ComponentUIID[] tables = [ComponentUIID.season_table_1, ComponentUIID.season_table_2, ComponentUIID.season_table_3];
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
        var titles = CompetitionLists.Leagues.ToDictionary(static league => league.screen, static league => (league.NameKey, league.Icon));
        titles[nameof(ScreensUIID.screen_season_select)] = ("menu/league", Resources.Need<Sprite>("Icons/league"));
        CompetitionTitle.AddTo(piece, () => titles.TryGetValue(LoadMultipleScenes.Current!.GetCurrentSceneName(), out var title) ? title : null);
    }

    private static void Build(MenuPiece piece, CompetitionLists.League league)
    {
        var manager = piece.Root.Add<LigueManager>(it =>
            (it.liguenumber, it.teams, it.screenName, it.updateLigueNumber) = (int.Parse(league.seasonJsonName), league.teams, league.screen, true));
        var season = piece.Layout("season_table");
        var seasonContainer = season.Object.Add<CanvasGroup>();
        season.Find<Image>("league icon").Sprite = league.Icon;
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
            (it.ligue, it.matchDayText, it.ownFontColor) = (manager, season.Find<Label>("match day"), Style.Color("night")));
        var row = table.window!.Card;
        row.Add<SeasonComponentHandler>(it =>
        {
            (it.position, it.team, it.games, it.points) = (Text("position"), Text("team"), Text("games"), Text("points"));
            (it.win, it.draw, it.lose, it.goalDif) = (Text("win"), Text("draw"), Text("lose"), Text("goalDif"));
            (it.flag, it.ownTeam, it.ownStar, it.leader) = (ScreenLayout.Find<Image>(row, "flag"), row.Child("own")!, row.Child("star")!, row.Child("leader")!);
        });
        Text("team").IsPlain = true;
        table.buttons = [.. Enumerable.Repeat((RectTransform)row.Transform, manager.teams)];

        Label Text(string name) => ScreenLayout.Find<Label>(row, name);
    }

    private static void AddNextMatch(MenuPiece piece, ScreenLayout season, LigueManager manager)
    {
        var panel = season.Object.Child("next match")!.Add<NextMatchUI>(it =>
        {
            (it.ligueManager, it.forceNextFlags, it.useModels) = (manager, true, false);
            (it.team1, it.team2) = (season.Find<Image>("own flag"), season.Find<Image>("rival flag"));
            (it.name1, it.name2) = (season.Find<Label>("own name"), season.Find<Label>("rival name"));
        });
        panel.name1.IsPlain = panel.name2.IsPlain = true;
        var counter = piece.Root.Add<TimeCounter>(it =>
            (it.ligueMan, it.clock, it.clockKey, it.mask) = (manager, season.Find<Label>("clock"), "league/time left", season.Find<Image>("time bar")));
        counter.clock.EvenDigits = true;

        var play = season.Find<Button>("play");
        play.Object.Add<TakesFocus>();
        play.Clicked.Add(manager.UpdateNextOpponent);
        piece.LeadTo(play, ScreensUIID.screen_vs, matchData.GameMode.seasson);
    }

    private static void AddIntro(MenuPiece piece, CanvasGroup seasonContainer, LigueManager manager)
    {
        var intro = piece.Layout("season_start");
        var handler = piece.Root.Add<InitSeasonHandler>(it =>
        {
            (it.ligueMan, it.introContainer, it.seasonContainer, it.reward) = (manager, intro.Object, seasonContainer, intro.Find<Label>("prize"));
            it.rivals = [.. Enumerable.Range(1, 7).Select(number => intro.Place($"rival {number}"))];
        });
        intro.Find<Button>("kick-off").Clicked.Add(handler.Hide);
    }

    private static void AddEnd(MenuPiece piece, CanvasGroup seasonContainer, LigueManager manager, Sprite icon)
    {
        var board = RectTransform.Make("board", piece.Content).Fill().Object;
        board.Active = false;
        var (won, lost, end) = (ScreenLayout.Build("season_won", board), ScreenLayout.Build("season_lost", board), ScreenLayout.Build("season_end", board));
        won.Find<Image>("league icon").Sprite = icon;
        end.Find<Label>("prize").Text = "+" + manager.Prize;
        FigureView.AddTo(won.FindPlace("captain"), CompetitionPoses.Champion, turn: -16);
        FigureView.AddTo(lost.FindPlace("captain"), CompetitionPoses.Beaten, turn: -16);

        piece.Root.Add<GoToScreenUI>(static door => (door.gotoScreen, door.setGameMode, door.setAsLastScreen) = (nameof(ScreensUIID.screen_season_select), false, false));
        var handler = piece.Root.Add<EndSeasonHandler>(it =>
        {
            (it.ligueMan, it.seasonContainer, it.board, it.placeText) = (manager, seasonContainer, board, end.Find<Label>("own place"));
            (it.nextMatch, it.finishLeague) = (seasonContainer.Object.Child("next match")!, seasonContainer.Object.Child("season over")!);
            it.winContainer = [won.Object, end.Place("won"), end.Place("grab")];
            it.loseContainer = [lost.Object, end.Place("own place"), end.Place("go on")];
            it.podium = [end.Place("place 1"), end.Place("place 2"), end.Place("place 3")];
        });
        piece.Find<Button>("finish").Clicked.Add(handler.OnEndSeasson);
        end.Find<Button>("grab").Clicked.Add(handler.Leave);
        end.Find<Button>("go on").Clicked.Add(handler.Leave);

        end.Place("go on").Add<TakesFocus>();
        piece.Place("finish").Add<TakesFocus>();
    }

    private static void AddDebugButtons(SceneObject season, LigueManager manager)
    {
        var buttons = ScreenLayout.Build("season_debug", season);
        var simulate = season.Add<SimulateMatch>(it => (it.ligueManager, it.result1, it.result2) = (manager, buttons.Find<Label>("own goals"), buttons.Find<Label>("rival goals")));
        buttons.Find<Button>("simulate").Clicked.Add(simulate.OnSimulateMatch);
        buttons.Find<Button>("delete").Clicked.Add(season.Add<DeleteSeason>(it => it.seasonNumber = manager.liguenumber).onClick);
    }
}
