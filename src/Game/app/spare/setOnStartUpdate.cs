namespace Sevens.App;

/// <summary>Runs bound actions: <c>start</c> on the first frame, <c>update</c> on every frame.</summary>
public sealed class setOnStartUpdate : Component
{
    public ActionList start { get; set; } = new();
    public ActionList update { get; set; } = new();

    protected override void OnFirstFrame() => start.Run();

    protected override void OnFrame() => update.Run();
}
