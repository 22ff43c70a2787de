/*
 * Registers builders that turn a cup's settings into a title and a working bracket screen. Build
 * lays the bracket, the defeat board and the champion's board over each other in one piece, then
 * puts a TournamentManager on the piece's root and hands it the cup's values and the controls it
 * switches. After that the manager decides which board shows, and the buttons mostly call its
 * methods. The rows from AddRows must keep the entry numbering of TournamentData, because the
 * manager fills them by that index.
 */
namespace Sevens.Competitions;

/// <summary>Builds the three cup screens: the bracket, the board after a defeat and the champion's board.</summary>
internal static class CupScreen
{
    public static void Register()
    {
        (ComponentUIID Title, ComponentUIID Bracket)[] pieces =
        [
            (ComponentUIID.tournament_mode_title, ComponentUIID.tournament_1),
            (ComponentUIID.tournament_mode_title_1, ComponentUIID.tournament_2),
            (ComponentUIID.tournament_mode_title_2, ComponentUIID.tournament_3),
        ];
        // A pair's position here is also its cup's position in CompetitionLists.Cups, so
        // reordering one list alone would put a cup on another's screen. The cup is looked up
        // inside the callbacks, when a piece is built.
        foreach (var (index, (title, bracket)) in pieces.Index())
        {
            MenuScene.AddPiece(title, piece => BuildTitle(piece, CompetitionLists.Cups[index]));
            MenuScene.AddPiece(bracket, piece => Build(piece, CompetitionLists.Cups[index]));
        }
    }

    private static void BuildTitle(MenuPiece piece, CompetitionLists.Cup cup) => CompetitionTitle.AddTo(piece, cup.cupNameCode, cup.Icon);

    private static void Build(MenuPiece piece, CompetitionLists.Cup cup)
    {
        var bracket = piece.Layout("cup_bracket");
        var lost = piece.Layout("cup_out");
        var won = piece.Layout("cup_won");
        piece.Layout("competition_hints");
        piece.Back(ScreensUIID.screen_tournament_select);
        // The manager shows one of these later: the defeat board once team 0 is out of the current
        // stage, the champion's board once he is its only entry.
        lost.Object.Active = won.Object.Active = false;
        lost.Object.Add<DelaysOffers>();
        won.Object.Add<DelaysOffers>();
        FigureView.AddTo(lost.FindPlace("captain"), CompetitionPoses.Beaten, turn: -16).expression = Expression.Glum;
        FigureView.AddTo(won.FindPlace("captain"), CompetitionPoses.Champion, turn: -16).expression = Expression.Happy;
        foreach (var board in new[] { bracket, won })
        {
            board.Find<Image>("cup icon").Sprite = cup.Icon;
            board.Find<Image>("prize icon").Sprite = Resources.Need<Sprite>("Icons/coins/" + cup.rewardImgName);
            board.Find<Label>("prize").Text = "+" + cup.rewardHC;
        }

        var play = bracket.Find<Button>("play");
        var again = lost.Find<Button>("continue");
        var restart = lost.Find<Button>("restart");
        var manager = piece.Root.Add<TournamentManager>(it =>
        {
            it.teams = cup.teams;
            it.jsonName = cup.tournamentJsonName;
            it.screenName = cup.screen;
            it.rewardHC = cup.rewardHC;
            it.trophieName = cup.trophieName;
            it.bracket = bracket.Object;
            it.onLoseButtons = lost.Object;
            it.championButton = won.Object;
            it.buttonPlay = play.Object;
            it.stageText = ScreenLayout.Find<Label>(play.Object, "caption");
            // The order matters: RestartBoard puts the focus on the first of these if an advert
            // can run, and otherwise on "leave".
            it.advertButtons = [again, restart];
            it.buttonLeave = lost.Find<Button>("leave");
            it.waiting = bracket.Object.Child("waiting")!;
            it.tournamentPlayerInfo = AddRows(bracket.Object, cup.teams);
        });
        play.Object.Add<TakesFocus>();
        // Stores stage and rival in the match settings for the versus screen, so it is hooked up
        // ahead of the move there. It needs a loaded bracket, which holds because ResetAll hides
        // this button until RestartBoard has one.
        play.Clicked.Add(manager.PrepareOpponent);
        piece.LeadTo(play, ScreensUIID.screen_vs, matchData.GameMode.tournament);
        again.Clicked.Add(manager.OnContinue);
        restart.Clicked.Add(manager.OnRestart);
        manager.buttonLeave.Clicked.Add(manager.OnExit);
        won.Find<Button>("grab").Clicked.Add(manager.OnButtonChampion);
    }

    /// <summary>Puts a row on each entry's place. Those of the first round are larger.</summary>
    private static TournamentPlayerInfo[] AddRows(SceneObject bracket, int teams)
    {
        SceneObject first = MakeTemplate(bracket, "row"), later = MakeTemplate(bracket, "inner row");
        // A knockout of n teams has 2n - 1 entries, champion included: 8 teams give 8 + 4 + 2 + 1
        // = 15 rows, and the champion's is row 14.
        var rows = new TournamentPlayerInfo[2 * teams - 1];
        for (int entry = 0; entry < rows.Length; entry++)
        {
            // With 8 teams, entries 0 to 7 use the large row and 8 to 14 the inner one. The layout
            // must have a place named "entry 0" and so on for each, or building fails.
            var row = (entry < teams ? first : later).Clone(bracket.Child($"entry {entry}")!);
            ((RectTransform)row.Transform).Fill();
            rows[entry] = row.Get<TournamentPlayerInfo>()!;
        }

        return rows;
    }

    /// <summary>
    /// Turns a sample row of the layout into a pattern for cloning and hides it. RestartBoard
    /// switches on the cloned rows it fills.
    /// </summary>
    private static SceneObject MakeTemplate(SceneObject bracket, string name)
    {
        var template = bracket.Child(name)!;
        template.Active = false;
        template.Add<TournamentPlayerInfo>(it =>
        {
            it.plate = template.Get<Image>()!;
            it.countryFlag = ScreenLayout.Find<Image>(template, "flag");
            it.avatarImage = ScreenLayout.Find<Image>(template, "avatar");
            it.userName = Text("name");
            it.divisionText = Text("level");
            it.scoreText = Text("score");
            it.userName.IsPlain = true;
        });
        return template;

        Label Text(string name) => ScreenLayout.Find<Label>(template, name);
    }
}
