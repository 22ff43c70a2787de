/*
 * Fills a grid before one camera, with a column for each hair piece and a row for each animation
 * moment. ShowMan.Stand makes a man, the callback dresses him, and Freeze then holds him at the
 * row's state and time.
 */
namespace Sevens.Showcase;

/// <summary>Long beards and hair in poses where head and chest come close, to check for clipping.</summary>
internal static class HairScene
{
    private static readonly (string Kind, int Piece)[] pieces = [("hair2", 10), ("hair2", 8), ("hair2", 4), ("hair1", 20), ("hair1", 22), ("hair1", 5)];
    private static readonly (string State, float Time)[] moments = [("Fast Run 0", 0.24f), ("ReceiveChest", 0), ("Header", 0.1f), ("Throw In", 0.3f), ("Idle Look", 0.5f)];

    public static void Build(SceneBuilder scene)
    {
        const float across = 1.5f, up = 2.3f;
        Studio.AddCamera(scene, new Vector3(0, -3.6f, -30), new Vector3(0, -3.6f, 0), 21);
        var people = scene.Add("People");
        for (int row = 0; row < moments.Length; row++)
        {
            for (int column = 0; column < pieces.Length; column++)
            {
                var (kind, piece) = pieces[column];
                // Columns are centred on x = 0: the first of six stands at -2.5 * 1.5 = -3.75.
                // Rows go down by 2.3, so the fifth is at -9.2.
                ShowMan.Stand(people, new Vector3((column - (pieces.Length - 1) / 2f) * across, -row * up, row * 0.01f), 130, isNear: true, dresser =>
                {
                    dresser.InitialSetup(Resources.Need<ScriptableCountry>("Countries/Suiza"), 0, 0, null, 5, 0);
                    dresser.AssignItem(0, "hair1", 10, -1, "", -1);
                    dresser.AssignItem(0, kind, piece, -1, "", -1);
                    // Coloured last, once both pieces are assigned.
                    dresser.SetAllHairtoColor(dresser.coloresPelo[5]);
                }).Freeze(moments[row].State, moments[row].Time);
            }
        }
    }
}
