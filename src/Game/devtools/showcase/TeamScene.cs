namespace Sevens.Showcase;

/// <summary>Seven footballers of five countries, with the high-detail menu model.</summary>
internal static class TeamScene
{
    // Country, squad index, position, turn, animator state and the time in it.
    private static readonly (string Country, int Number, float X, float Z, float Turn, string State, float Time)[] men =
    [
        ("Argentina", 5, -3.3f, 0.2f, 22, "Victory", 0.8f), ("Brasil", 6, -2.2f, -0.2f, 12, "Waving 0", 0.3f), ("Dinamarca", 5, -1.2f, 0.3f, 8, "Standing Idle", 0.4f),
        ("Japon", 0, 0, -1, 0, "def idle", 0.2f), ("Nigeria", 4, 1.2f, 0.3f, -8, "Cheering", 0.6f), ("Argentina", 3, 2.25f, -0.2f, -12, "Rallying", 0.5f),
        ("Brasil", 2, 3.3f, 0.2f, -22, "point", 0.6f),
    ];

    public static void Build(SceneBuilder scene)
    {
        Studio.AddLawn(scene);
        Studio.AddCamera(scene, new Vector3(0, 1.5f, -13), new Vector3(0, 1.22f, 0), 19);
        var team = scene.Add("Team");
        foreach (var (country, number, x, z, turn, state, time) in men)
            ShowMan.Add(team, country, number, 0, new Vector3(x, 0, z), 180 - turn, isNear: true).Freeze(state, time);
    }
}
