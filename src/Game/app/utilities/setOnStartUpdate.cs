namespace Sevens.App;

/// <summary>Runs what a scene has bound: once at the start, and each frame.</summary>
public sealed class setOnStartUpdate : Component
{
    public ActionList start { get; set; } = new();
    public ActionList update { get; set; } = new();

    protected override void OnFirstFrame() => start.Run();

    protected override void OnFrame() => update.Run();
}
