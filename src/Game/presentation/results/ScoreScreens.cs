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
    private const float InFront = -0.08f;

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
                Mark(AddText(screen, x, 9.67f, 1, Color.White), team, stadiumResult.Type.name);
                Mark(AddText(screen, x, 6.7f, 3.4f, Style.Color("cream")), team, stadiumResult.Type.points);
            }
        }
    }

    private static void AddBoard(SceneObject screen) => screen.Add<MeshRenderer>(renderer =>
    {
        var board = new MeshBuilder();
        Add(0, Half, Low, High, 0, "#141c46");
        Add(0, Half, 10.9f, High, InFront / 2, "#ffc43a");
        Add(-Aside, 2.75f, 8.98f, 10.35f, InFront / 2, "#f0583f");
        Add(Aside, 2.75f, 8.98f, 10.35f, InFront / 2, "#4d8df5");
        renderer.Mesh = board.Finish("ScoreScreen");
        renderer.Materials = [new Material { Glow = 1, CastsShadow = false }];

        void Add(float x, float half, float low, float high, float z, string color) => board.Face(
            new Vector3(x - half, low, z), new Vector3(x + half, low, z), new Vector3(x + half, high, z), new Vector3(x - half, high, z), Color.Parse(color));
    });

    private static TextRenderer AddText(SceneObject screen, float x, float y, float size, Color color) =>
        new SceneObject("Text", screen) { Transform = { LocalPosition = new Vector3(x, y, InFront) } }.Add<TextRenderer>(text =>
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
