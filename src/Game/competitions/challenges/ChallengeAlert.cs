namespace Sevens.Competitions;

/// <summary>The badge on the start screen that says that challenges need attention.</summary>
public sealed class ChallengeAlert : Component
{
    public SceneObject alert = null!;

    protected override void OnEnabled() => OnFrame();

    // The first refresh answers after the screen is shown.
    protected override void OnFrame() => alert.Active = ConexionManager.instance?.showChallengeAlert == true;
}
