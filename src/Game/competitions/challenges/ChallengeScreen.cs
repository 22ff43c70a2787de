/*
 * Builds the challenge screen from its layout and hangs the challenge components on it and on the
 * start screen. Register hands the builders to the menu, along with those of the pop-ups. Build
 * clones one template into a row for each slot of ChallengeSingleton, in slot order, so a row
 * finds its data by its index alone. Rows and ChallengeManager hold each other: the manager keeps
 * the list, and a clicked row calls back into it.
 */
namespace Sevens.Competitions;

/// <summary>Builds the challenge screen, and adds the challenges' badge and checks to the start screen.</summary>
internal static class ChallengeScreen
{
    /// <summary>
    /// Distance between neighbouring rows; the fourth sits 3 * 128 = 384 below the first.
    /// </summary>
    private const float RowStep = 128;

    public static void Register()
    {
        MenuScene.AddPlainPiece(ComponentUIID.challenge_mode_title);
        MenuScene.AddPiece(ComponentUIID.challenges, Build);
        MenuScene.Extend(ComponentUIID.main_buttons, ExtendStartScreen);
        ChallengePopUps.Register();
    }

    private static void Build(MenuPiece piece)
    {
        var layout = piece.Layout("screen_challenge");

        // In the order in which they must hear that the screen is ready.
        piece.Root.Add<CheckChallengePopUp>();
        piece.Root.Add<CheckToCreateFakeMatch>();
        // Made before the rows and the play button, which are given a reference to it.
        var manager = piece.Root.Add<ChallengeManager>();

        var template = piece.Place("row");
        SceneObject[] sides = [piece.Place("sent"), piece.Place("received")];
        // Index 5 gives 5 / 4 = 1, the received side, and 5 % 4 = 1, one step down.
        manager.challenges = [.. Enumerable.Range(0, ChallengeSingleton.len).Select(index => AddRow(template.Clone(sides[index / ChallengeSingleton.SlotsPerSide]), index, manager))];
        // The spread above has already run the whole query, so the clones exist before their
        // template goes.
        template.Destroy();

        var play = piece.Find<Button>("challenge/new");
        manager.playButton = play.Object.Add<ChallengeButtonPlayHandler>(it =>
        {
            it.button = play;
            it.manager = manager;
            it.fullNotice = piece.Find<Label>("challenge/full");
        });
        manager.layout = layout;
        manager.experienceBar = ExperienceBarHandler.AddTo(piece.Place("experience"));
        play.Clicked.Add(manager.playButton.OnClick);
        // Presses the button instead of calling the handler, so key and click take the same path.
        piece.On("UIWest", play.Press);
        piece.Back(ScreensUIID.screen_start);
    }

    private static ChallengeState AddRow(SceneObject it, int index, ChallengeManager manager)
    {
        it.Name = "slot " + index;
        ((RectTransform)it.Transform).AnchoredPosition -= new Vector2(0, index % ChallengeSingleton.SlotsPerSide * RowStep);
        var row = it.Add<ChallengeState>(row =>
        {
            // Selects the slot and also the role: below 4 the player here is the challenger.
            row.matchIndex = index;
            row.manager = manager;
            row.avatarLeft = Picture("avatar");
            row.lvlImage = Picture("badge");
            row.timerMask = Picture("time left");
            row.localFlag = Picture("flag 1");
            row.awayFlag = Picture("flag 2");
            row.nameLeft = Text("name");
            row.info = Text("info");
            row.resultText = Text("score");
            row.timer = Text("clock");
            row.empty = Part("empty");
            row.resultObject = Part("filled");
            row.enviadoRecibido = Part("open");
            row.enviado = Part("is sent");
            row.recibido = Part("is received");
            row.win = Part("won");
            row.draw = Part("drawn");
            row.lose = Part("lost");
            row.timer.EvenDigits = true;
        });
        // The row's own object must carry the Button, which UpdateStatus disables while the slot
        // is free.
        it.Get<Button>()!.Clicked.Add(row.OnClick);
        return row;

        // These helpers search within this clone, so a row never picks up a neighbour's parts.
        Image Picture(string name) => ScreenLayout.Find<Image>(it, name);
        Label Text(string name) => ScreenLayout.Find<Label>(it, name);
        SceneObject Part(string name) => ScreenLayout.FindPlace(it, name).Object;
    }

    private static void ExtendStartScreen(MenuPiece piece)
    {
        var door = piece.Find<Button>("menu/challenges").Object;
        var bell = RectTransform.Make("challenge alert", door).Pin(1, 0.5f, -40, 14, 76, 76).Object;
        bell.Add<Image>(static image =>
        {
            image.Sprite = Resources.Need<Sprite>("Icons/bell");
            // The bell lies over the button and must let clicks through to it.
            image.CatchesPointer = false;
        });
        piece.Root.Add<ChallengeAlert>(badge => badge.alert = bell);
        piece.Root.Add<CheckToCreateFakeMatch>();
        piece.Root.Add<CheckToGoToChallenge>();
    }
}
