/*
 * Prepares the UI for penalties on the match canvas, hidden until it is needed. AddTo collects the
 * HUD parts that the scoreboard covers, builds the board, and then builds the hint screen with the
 * power bar, the goalkeeper's hint, the aim marker and the prompts. Parts are found by their names
 * in the screen layouts. They are handed over through fields of penaltiesUI, PenaltyPrompt,
 * RestartPrompt and the game manager, or through tags.
 */
namespace Sevens.Match;

/// <summary>Builds the shoot-out scoreboard and the penalty UI: power bar, aim marker and hints.</summary>
internal static class ShootOut
{
    /// <param name="canvas">The match looks for the board below "BottomCenter".</param>
    public static void AddTo(SceneObject canvas, SimpleGameManager manager)
    {
        // These places belong to the HUD, so its layout must already be on the canvas.
        SceneObject[] covered = [.. new[] { "home", "away", "time", "home meters", "away meters" }.Select(name => ScreenLayout.FindPlace(canvas, name).Object)];
        var bottom = RectTransform.Make("BottomCenter", canvas).Fill().Object;
        AddBoard(bottom, covered);
        AddHints(canvas, manager);
    }

    private static void AddBoard(SceneObject bottom, SceneObject[] covered)
    {
        var screen = ScreenLayout.Build("match_shoot_out", bottom);
        screen.Object.Name = "Penalties";
        // Switches the whole board off, unlike the hints below, whose objects stay active while
        // only their images or opacity are hidden.
        screen.Object.Active = false;
        screen.Object.Add<penaltiesUI>(board =>
        {
            board.covered = covered;
            board.homePlate = screen.Find<Image>("home");
            board.awayPlate = screen.Find<Image>("away");
            board.homeFlag = screen.Find<Image>("home flag");
            board.awayFlag = screen.Find<Image>("away flag");
            board.homeName = screen.Find<Label>("home name");
            board.awayName = screen.Find<Label>("away name");
            board.homePointsText = screen.Find<Label>("home points");
            board.awayPointsText = screen.Find<Label>("away points");
            board.homeGoalsSprites = Marks("home marks");
            board.awayGoalsSprites = Marks("away marks");
            board.onGoalPenaltyImg = Picture("UI/ball");
            board.onNoGoalPenaltyImg = Picture("Icons/cross");
            board.emptyPenaltyImg = Picture("UI/disc");
        });

        // Collects a row's images in child order, so index i is the i-th mark. The layout decides
        // how many marks there are, and each child needs an Image, or its entry is null.
        Image[] Marks(string row)
        {
            var place = ScreenLayout.FindPlace(screen.Object, row);
            return [.. Enumerable.Range(0, place.ChildCount).Select(i => place.ChildAt(i).Object.Get<Image>()!)];
        }
    }

    private static void AddHints(SceneObject canvas, SimpleGameManager manager)
    {
        var screen = ScreenLayout.Build("match_penalty", canvas);
        Hide(screen.Find<Image>("charge background"), "penaltyShotBarBackground");
        Hide(screen.Find<Image>("charge"), "penaltyShotBar");
        screen.Find<Image>("charge").FillDirection = FillDirection.Right;

        var hint = screen.Find<Image>("goalkeeper");
        // Turns off the picture and its text but leaves the object active; the manager receives
        // that object, so showing the hint means enabling both components.
        hint.Enabled = hint.Object.GetBelow<Label>()!.Enabled = false;
        manager.penaltyTutorial = hint.Object;

        AddRestartHint(screen);
        // Stands in the world without a parent, not on the canvas. The tagged object stays active
        // and only its child "Aim" is switched off, so the tag sits on an active object.
        var indicator = new SceneObject("PenaltyIndicator") { Tag = "penaltyIndicator" };
        var aim = new SceneObject("Aim", indicator) { Active = false };
        aim.Add<SpriteRenderer>(target =>
        {
            target.Sprite = Picture("UI/aim");
            target.Size = new Vector2(1.6f);
            target.FacesCamera = true;
            target.Order = 5;
        });
        // An opacity of 0 hides the panel with everything on it, while its object stays active.
        var panel = ScreenLayout.FindPlace(screen.Object, "kicker").Object.Add<CanvasGroup>(group => group.Alpha = 0);
        // Sits on the screen's object rather than on the panel that it controls.
        screen.Object.Add<PenaltyPrompt>(prompt =>
        {
            prompt.panel = panel;
            prompt.hint = panel.Object.GetBelow<Label>()!;
            prompt.aim = aim;
        });
    }

    /// <summary>The hint for free kicks, goal kicks, corners and throw-ins has the place of the penalties' hints.</summary>
    private static void AddRestartHint(ScreenLayout screen)
    {
        // "restart" is a place in the same "match_penalty" layout, with its own opacity, so the
        // two prompts can be shown independently.
        var panel = ScreenLayout.FindPlace(screen.Object, "restart").Object.Add<CanvasGroup>(static group => group.Alpha = 0);
        screen.Object.Add<RestartPrompt>(prompt =>
        {
            prompt.panel = panel;
            prompt.hint = screen.Find<Label>("restart hint");
        });
    }

    /// <summary>Hides a part of the power bar and tags it; the penalty kick finds and shows it.</summary>
    private static void Hide(Image bar, string tag)
    {
        // Disables just the image; the object stays active.
        bar.Enabled = false;
        bar.Object.Tag = tag;
    }

    private static Sprite Picture(string path) => Resources.Need<Sprite>(path);
}
