namespace Sevens.EngineTests;

/// <summary>Helpers that build UI elements for tests.</summary>
internal static class Flat
{
    public static RectTransform Place(this SceneObject it) => (RectTransform)it.Transform;

    /// <summary>A rectangle whose lower left corner is at x, y from its parent's.</summary>
    public static SceneObject Box(SceneObject parent, string name, float x = 0, float y = 0, float width = 100, float height = 100)
    {
        var box = new SceneObject(name, parent);
        box.Place().Pin(0, 0, x, y, width, height);
        return box;
    }

    public static Button Button(SceneObject parent, string name, float x, float y, float width = 100, float height = 100)
    {
        var box = Box(parent, name, x, y, width, height);
        box.Add<Image>();
        return box.Add<Button>();
    }

    public static void Click(float x, float y)
    {
        Controls.Devices.MouseMove(new Vector2(x, y));
        Controls.Devices.KeyDown(Key.MouseLeft);
        Game.AdvanceFrame(0.02);
        Controls.Devices.KeyUp(Key.MouseLeft);
        Game.AdvanceFrame(0.02);
    }
}
