namespace Sevens.DevTools;

/// <summary>A typewriter: two 3D texts show more of a text as the game's time passes.</summary>
public sealed class Typing : Component
{
    public string text = "";

    /// <summary>Letters per second since the program started.</summary>
    public float speed = 0.5f;

    public TextRenderer tm1 = null!, tm2 = null!;

    protected override void OnFrame() => tm1.Text = tm2.Text = text[..Math.Min(text.Length, (int)(Time.Now * speed))];
}
