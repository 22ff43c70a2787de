/*
 * Lays out a grid of frozen footballers in front of one camera: the rows run in depth and the
 * steps along x.
 */
namespace Sevens.Showcase;

/// <summary>Movements in eight steps each, a row for each movement.</summary>
internal static class ClipScene
{
    private const int Steps = 8;
    private const float Gap = 2.4f, RowGap = 3;

    private static readonly string[] movements = ["Run", "Strike Foward Jog (1) hit", "Soccer Tackle", "Top Right Save 0"];

    public static void Build(SceneBuilder scene)
    {
        Studio.AddLawn(scene);
        Studio.AddCamera(scene, new Vector3(0, 42, -66), new Vector3(0, 0.6f, RowGap * (movements.Length - 1) / 2f), 9.2f);
        var people = scene.Add("People");
        for (int row = 0; row < movements.Length; row++)
        {
            for (int step = 0; step < Steps; step++)
            {
                var at = new Vector3((step - (Steps - 1) / 2f) * Gap, 0, (movements.Length - 1 - row) * RowGap);
                var man = ShowMan.Add(people, "Brasil", row == 3 ? 0 : 5, 0, at, 135);
                // Enters the movement first, because StateLength is that of the current state. The
                // second call picks the moment: step 2 of 8 is a quarter of the way, and the end
                // itself is not shown.
                man.Freeze(movements[row], 0);
                man.Freeze(movements[row], man.StateLength * step / Steps);
            }
        }
    }
}
