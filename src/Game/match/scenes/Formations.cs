namespace Sevens.Match;

/// <summary>
/// Registers the templates "Formation/formation0" and so on: one marker per footballer, goalkeeper first, with his
/// attack and defence positions as children. Coordinates are for side 0. From "content/Match/formations.json".
/// </summary>
internal static class Formations
{
    public const int Count = 4;

    public static void Register()
    {
        var plans = new GameSlot<Dictionary<string, Place[]>>(() =>
            JsonRecord.Read<Dictionary<string, Place[]>>(Resources.Need<TextFile>("Match/formations").Text, "Match/formations"));
        for (int i = 0; i < Count; i++)
        {
            string name = "formation" + i;
            Resources.RegisterTemplate("Formation/" + name, root => Build(root, plans.Value[name]));
        }
    }

    private static void Build(SceneObject root, Place[] places)
    {
        foreach (var place in places)
        {
            var marker = Mark("Place", place.at, root);
            Mark("atk", place.atk - place.at, marker);
            Mark("def", place.def - place.at, marker);
        }
    }

    private static SceneObject Mark(string name, Vector2 at, SceneObject below) => new(name, below) { Transform = { LocalPosition = new Vector3(at.X, 0, at.Y) } };

    private sealed class Place
    {
        public Vector2 at { get; set; }
        public Vector2 atk { get; set; }
        public Vector2 def { get; set; }
    }
}
