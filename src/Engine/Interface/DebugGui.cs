namespace Sevens.Engine;

/// <summary>
/// Immediate-mode debug GUI: call these from <c>OnDebugGui</c> in every frame. Areas are in pixels from the upper left corner of
/// the screen, unlike the rest of the UI.
/// </summary>
public static class DebugGui
{
    private static DebugPanels Panels => Game.Current.Interface.Debug;

    /// <summary>Font size in pixels for all later calls.</summary>
    public static float FontSize { get => Panels.FontSize; set => Panels.FontSize = value; }

    public static Color Color { get => Panels.Color; set => Panels.Color = value; }

    /// <summary>Text alignment of labels: (0, 1) is top left, (0, 0) bottom left.</summary>
    public static Vector2 Align { get => Panels.Align; set => Panels.Align = value; }

    /// <summary>Height of a line of text in pixels.</summary>
    public static float LineHeight => FontSize * TextLayout.LineHeight;

    /// <summary>Until <see cref="EndArea"/>, areas are relative to this one's upper left corner.</summary>
    public static void BeginArea(Rect area) => Panels.Corner = new Vector2(area.X, area.Y);

    public static void EndArea() => Panels.Corner = Vector2.Zero;

    public static void Label(Rect area, string text) => Panels.Add(area, text, picture: null, ground: default);

    public static void Box(Rect area, string title = "") => Panels.Add(area, title, null, DebugPanels.Ground);

    public static void Picture(Rect area, Texture picture) => Panels.Add(area, "", picture, default);

    /// <summary>True in the frame in which it is pressed.</summary>
    public static bool Button(Rect area, string text)
    {
        Panels.Add(area, text, null, DebugPanels.ButtonGround);
        return Panels.IsPressed(area);
    }

    public static bool Toggle(Rect area, bool isOn, string text) => Button(area, isOn ? "[x] " + text : "[  ] " + text) ? !isOn : isOn;

    /// <summary>Returns the text with what was typed since the last frame.</summary>
    public static string TextField(Rect area, string text, int mostLetters = int.MaxValue) => Panels.Write(area, text, mostLetters);
}
