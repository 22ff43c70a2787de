namespace Sevens.App;

/// <summary>Placeholder for intro films; it only logs.</summary>
public sealed class IntroTavrel : Component
{
    protected override void OnFirstFrame() => Log.Info("PLAYING MOVIES...");
}
