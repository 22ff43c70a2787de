namespace Sevens.DevTools;

/// <summary>An overlay with the memory of the game's objects and of the whole process.</summary>
public sealed class MemoryInfo : Component
{
    private const int Order = 4000; // over the curtain too
    private const double Mebibyte = 1 << 20;

    private Label text = null!;

    internal static void Make()
    {
        var it = RectTransform.Make("text", Canvas.Make("Memory", Order).Object).Pin(0.5f, 0, 0, 8, 420, 80).Object;
        it.Add<Label>(static label =>
        {
            label.Size = 28;
            label.Color = Color.White;
            label.Effect = Style.TextEffect("on match");
        });
        it.Add<MemoryInfo>();
    }

    protected override void OnCreated()
    {
        text = Object.Get<Label>()!;
        Object.KeepAcrossScenes();
    }

    protected override void OnFrame() => text.Text = $"allocated: {GC.GetTotalMemory(false) / Mebibyte:0.00} MB\nreserved: {Environment.WorkingSet / Mebibyte:0.00} MB";
}
