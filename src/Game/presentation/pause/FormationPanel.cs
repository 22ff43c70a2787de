/*
 * Builds the canvases on which formations are chosen during a pause: BuildOne makes a single board
 * with the other team's card, BuildTwo a board for each of two human sides. Both start with
 * MakeCanvas and get their boards from AddBoard, which joins a button and a diagram of shirts to
 * each formation. pauseGame later activates one of the two canvases, depending on checkTeams.
 */
namespace Sevens.Presentation;

/// <summary>Builds the pause menu's formation panels from the files "pause_formation*.json" in "content/Screens".</summary>
internal static class FormationPanel
{
    private const float Shirt = 64;

    // The pitch diagram: canvas units per metre, and the centre of the own goal line from its top left corner.
    private const float Metre = 6.5f;
    private static readonly Vector2 ownGoal = new(260, 450);
    /// <summary>
    /// Added to a place's X, so that X = -66 falls on the own goal line.
    /// </summary>
    private const float FromCentre = 66;

    /// <summary>Offset of each board from the centre when two are shown.</summary>
    private const float Aside = 475;

    /// <summary>A single board's offset to the left, for the smaller card of the other team.</summary>
    private const float BesideOther = 215;

    public static SceneObject BuildOne(int order, SceneObject managers, pauseGame pause)
    {
        var canvas = MakeCanvas("Formation", order, managers);
        var board = AddBoard(canvas, pause, -BesideOther);
        board.haveTwoPlayers = false;
        board.otherHeader = formacionesMenuIngameCountries.AddTo(ScreenLayout.Build("pause_formation_other", canvas));
        return canvas;
    }

    public static SceneObject BuildTwo(int order, SceneObject managers, pauseGame pause)
    {
        var canvas = MakeCanvas("Formations", order, managers);
        formacionesMenuIngame home = AddBoard(canvas, pause, -Aside), away = AddBoard(canvas, pause, Aside);
        home.haveTwoPlayers = away.haveTwoPlayers = true;
        // AddBoard builds both boards alike; apart from the offset, only this value tells them
        // apart.
        away.side = 1;
        return canvas;
    }

    private static SceneObject MakeCanvas(string name, int order, SceneObject managers)
    {
        var canvas = Canvas.Make(name, order, managers).Object;
        canvas.Active = false;
        canvas.Add<ReadsDevices>();
        var veil = RectTransform.Make("Veil", canvas).Fill().Object;
        veil.Add<Image>(image => image.Color = Style.Color("ink").Faded(0.72f));
        return canvas;
    }

    /// <summary>
    /// Reads pause.controllersMan at once, so that must be set before a board is built.
    /// </summary>
    private static formacionesMenuIngame AddBoard(SceneObject canvas, pauseGame pause, float aside)
    {
        var screen = ScreenLayout.Build("pause_formation", canvas);
        ((RectTransform)screen.Transform).AnchoredPosition = new Vector2(aside, 0);
        HintBar.AddTo(screen.Object);
        return screen.Object.Add<formacionesMenuIngame>(menu =>
        {
            menu.controllersMan = pause.controllersMan;
            menu.MenuPause = pause;
            menu.header = formacionesMenuIngameCountries.AddTo(screen);
            for (int i = 0; i < Formations.Count; i++)
            {
                // A copy for the click handler: the loop variable is shared by the lambdas and
                // would equal Formations.Count by the time of a click.
                int formation = i;
                var button = screen.Find<Button>($"formation {i}");
                button.Clicked.Add(() => menu.Choose(formation));
                // Buttons and diagrams are added in the same pass, so index i means formation i in
                // both lists.
                menu.formacionesButtons.Add(button.Object.Add<buttonMenu>());
                menu.formationsContainer.Add(AddShirts(ScreenLayout.FindPlace(screen.Object, "board"), i));
            }
        });
    }

    private static SceneObject AddShirts(RectTransform board, int formation)
    {
        var shirts = RectTransform.Make($"formation {formation}", board.Object).Fill().Object;
        // Each child of the template's root yields one shirt; only its local position is used.
        var places = Resources.Need<Template>($"Formation/formation{formation}").Root.Transform;
        for (int i = 0; i < places.ChildCount; i++)
        {
            var place = places.ChildAt(i).LocalPosition;
            // X runs up the diagram and Z across it. A place at X = -46, Z = 0 is 20 metres from
            // the goal line: 260 across and 450 - 130 = 320 down. That is the shirt's centre, so
            // Pin gets the corner 32 units up and left, with y negated: 228 and -288.
            var at = ownGoal + new Vector2(place.Z, -(place.X + FromCentre)) * Metre;
            var shirt = RectTransform.Make("shirt", shirts).Pin(0, 1, at.X - Shirt / 2, -(at.Y - Shirt / 2), Shirt, Shirt).Object;
            shirt.Add<Image>(image =>
            {
                image.Sprite = Resources.Need<Sprite>("Icons/shirt_plain");
                image.CatchesPointer = false;
            });
        }

        return shirts;
    }
}
