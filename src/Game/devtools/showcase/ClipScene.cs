/*
 * Sorts the animation states by name, cuts the list into pages and lays one page out in columns of
 * rows. Show fills each row with frozen footballers and a caption.
 */
namespace Sevens.Showcase;

/// <summary>Every footballer animation as a row of six poses, over several pages.</summary>
internal static class ClipScene
{
    public const int Pages = 9;

    private const int Columns = 3, Rows = 7, Steps = 6;
    private const float Gap = 1.85f, RowGap = 2.85f;

    /// <param name="page">From 0.</param>
    public static void Build(SceneBuilder scene, int page)
    {
        var middle = new Vector3((Columns * Steps - 1) / 2f * Gap, -(Rows - 1) / 2f * RowGap + 0.9f, 0);
        Studio.AddCamera(scene, middle - 100 * Vector3.UnitZ, middle, 11.7f);
        var states = Resources.Need<AnimatorController>("Match/footballer").States.OrderBy(state => state.Name, StringComparer.OrdinalIgnoreCase).ToArray();
        // Multiplying before dividing shares the states out without gaps or overlaps: of 100
        // states page 0 gets 0 to 10 and page 8 gets 88 to 99. The grid holds 21 rows a page,
        // enough for 189 states.
        int first = states.Length * page / Pages, next = states.Length * (page + 1) / Pages;
        for (int i = 0; i < next - first; i++)
        {
            // Fills a column downwards before the next: i = 8 is the second row of the second
            // column.
            var corner = new Vector3(i / Rows * Steps * Gap, i % Rows * -RowGap, 0);
            Show(scene.Add("Movement", corner), states[first + i]);
        }
    }

    private static void Show(SceneObject row, AnimatorState state)
    {
        bool isKeeper = state.Tag == "Save" || state.Name.StartsWith("Keeper", StringComparison.Ordinal);
        for (int step = 0; step < Steps; step++)
        {
            var man = ShowMan.Add(row, "Brasil", isKeeper ? 0 : 5, 0, new Vector3(step * Gap, 0, 0), 135);
            // Enters the state first, so that StateLength below is the length of this state.
            man.Freeze(state.Name, 0);
            // A loop ends as it began, so its six poses divide it by 6. Other clips divide by
            // 5.01, which puts the last pose just before the end.
            man.Freeze(state.Name, man.StateLength * step / (state.Loop ? Steps : Steps - 0.99f));
        }

        new SceneObject("Name", row) { Transform = { LocalPosition = new Vector3(-0.5f, -0.05f, -2) } }.Add<TextRenderer>(text =>
        {
            text.Text = $"{state.Name}  {state.Length:0.##} s";
            text.Size = 0.36f;
            text.Align = Vector2.UnitY;
            text.Color = Style.Color("night");
        });
    }
}
