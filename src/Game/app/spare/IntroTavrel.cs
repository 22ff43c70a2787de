namespace Sevens.App;

/// <summary>Stands where intro films would be played, and only logs.</summary>
public sealed class IntroTavrel : Component
{
    protected override void OnFirstFrame() => Log.Info("PLAYING MOVIES...");
}
