namespace Sevens.DevTools;

/// <summary>A text that draws itself in an immediate-mode panel.</summary>
public class TextWindow(string text)
{
    /// <summary>Later labels keep its font size and alignment.</summary>
    public virtual void Display(Rect boundingBox, int fontSize)
    {
        DebugGui.FontSize = fontSize;
        DebugGui.Align = new Vector2(0, 1);
        DebugGui.Label(boundingBox, text);
    }
}
