/*
 * Switches between two states by isTextSet: while it is false the text field is shown, and once it
 * is true a reset button appears as soon as the film is not playing. Resetting rewinds the film
 * and asks again.
 */
namespace Sevens.DevTools;

/// <summary>A sample screen with a text field. Nothing uses the text; the film on the main camera is its camera move.</summary>
public sealed class GUIInterface : Component
{
    private const int MostLetters = 15;

    public string text = "Goal";
    public bool isTextSet;

    /// <summary>
    /// Looked up at each use; it needs an object with this tag and a Film on it, which SampleScene
    /// provides.
    /// </summary>
    private static Film CameraMove => Scenes.FindByTag("MainCamera")!.Get<Film>()!;

    protected override void OnFirstFrame() => CameraMove.Rewind();

    protected override void OnDebugGui()
    {
        DebugGui.FontSize = 16;
        DebugGui.Align = new Vector2(0, 0.5f);
        if (!isTextSet)
            AskForText();
        else if (!CameraMove.IsPlaying && DebugGui.Button(new Rect(10, 10, 100, 30), "Reset"))
            Reset();
    }

    private void AskForText()
    {
        var screen = Game.Current.Platform.ScreenSize;
        // Centred across, with its lower edge at mid-height: 885, 440 on a 1920 by 1080 screen.
        // The rectangles up to EndArea are relative to it.
        DebugGui.BeginArea(new Rect((int)screen.X / 2 - 75, (int)screen.Y / 2 - 100, 150, 100));
        DebugGui.Color = Color.Black;
        DebugGui.Label(new Rect(0, 0, 150, 30), "Short words fit best");
        DebugGui.Color = Color.White;
        text = DebugGui.TextField(new Rect(0, 34, 150, 30), text, MostLetters);
        isTextSet = DebugGui.Button(new Rect(0, 68, 150, 30), "Apply text");
        DebugGui.EndArea();
    }

    private void Reset()
    {
        CameraMove.Rewind();
        isTextSet = false;
    }
}
