namespace Sevens.Presentation;

/// <summary>
/// Builds the stadium's two scoreboards in the far corners. <see cref="stadiumManager"/> fills in the names and goals.
/// </summary>
internal static class ScoreScreens
{
    // Size and placement in metres (Turn in degrees), matching the stadium model.
    private const float Half = 7;
    private const float Low = 4.6f;
    private const float High = 12.4f;
    private const float Turn = 45;

    // Distance between two layers: the model's board, background, frames, plates, letters. At less they flicker in one another.
    private const float Layer = -0.06f;

    // Offset of each team's column from the centre, in metres.
    private const float Aside = 3.45f;

    private static readonly Vector3 place = new(78.32f, 0, 50.32f);

    public static void AddTo(SceneObject ground)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var screen = new SceneObject("ScoreScreen", ground)
            {
                Transform = { LocalPosition = place * new Vector3(side, 1, 1), LocalEulerAngles = new Vector3(0, Turn * side, 0) },
            };
            AddBoard(screen);
            AddText(screen, 0, 11.65f, 0.95f, Color.Parse("#27345f")).Text = "SEVENS";
            foreach (var team in new[] { stadiumResult.Team.home, stadiumResult.Team.away })
            {
                float x = team == stadiumResult.Team.home ? -Aside : Aside;
                var name = AddText(screen, x, 9.67f, 1, Color.White);
                name.Outline = 0.12f; // for a pale plate
                name.OutlineColor = Style.Color("ink");
                AddPlate(name.Object, Color.Parse(team == stadiumResult.Team.home ? "#f0583f" : "#4d8df5"));
                Mark(name, team, stadiumResult.Type.name);
                Mark(AddText(screen, x, 6.7f, 3.4f, Style.Color("cream")), team, stadiumResult.Type.points);
            }
        }
    }

    private static void AddBoard(SceneObject screen) => screen.Add<MeshRenderer>(renderer =>
    {
        var board = new MeshBuilder();
        AddFace(board, 0, Half, Low, High, Layer, Color.Parse("#141c46"));
        AddFace(board, 0, Half, 10.9f, High, 2 * Layer, Color.Parse("#ffc43a"));
        foreach (float x in new[] { -Aside, Aside })
            AddFace(board, x, 2.85f, 8.88f, 10.45f, 2 * Layer, Style.Color("cream")); // a frame, for a team as dark as the board
        renderer.Mesh = board.Finish("ScoreScreen");
        renderer.Materials = [new Material { Glow = 1, CastsShadow = false }];
    });

    /// <summary>The field behind a team's name. The match gives it the team's colour.</summary>
    private static void AddPlate(SceneObject name, Color color) => name.Add<MeshRenderer>(renderer =>
    {
        var plate = new MeshBuilder();
        AddFace(plate, 0, 2.75f, -0.69f, 0.68f, -Layer, Color.White);
        renderer.Mesh = plate.Finish("ScorePlate");
        renderer.Materials = [new Material { Color = color, Glow = 1, CastsShadow = false }];
    });

    private static void AddFace(MeshBuilder mesh, float x, float half, float low, float high, float z, Color color) =>
        mesh.Face(new Vector3(x - half, low, z), new Vector3(x + half, low, z), new Vector3(x + half, high, z), new Vector3(x - half, high, z), color);

    private static TextRenderer AddText(SceneObject screen, float x, float y, float size, Color color) =>
        new SceneObject("Text", screen) { Transform = { LocalPosition = new Vector3(x, y, 4 * Layer) } }.Add<TextRenderer>(text =>
        {
            text.Font = Resources.Need<Font>("Fonts/talk");
            text.Size = size;
            text.Color = color;
        });

    private static void Mark(TextRenderer text, stadiumResult.Team team, stadiumResult.Type type)
    {
        text.Object.Tag = "stadiumResults";
        text.Object.Add<stadiumResult>(result =>
        {
            result.selectedTeam = team;
            result.selectedType = type;
        });
    }
}
