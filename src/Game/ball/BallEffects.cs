namespace Sevens.Balls;

/// <summary>Trails and flames of shots.</summary>
public class BallEffects : Component
{
    public string SuperShootName = "super_shoot_fx";

    /// <summary>Hidden unless a super shot flies.</summary>
    public SceneObject? superShootFx;

    public Trail? trailSuperShoot;

    protected Ball ball = null!;
    protected float originalTrailTime;

    protected override void OnCreated() { }

    protected override void OnEnabled() { }

    protected override void OnDisabled() { }

    protected override void OnFirstFrame() { }

    protected override void OnFrame() { }

    protected void OnShoot(EventData data) { }

    protected void OnWelcome(EventData data) { }
}
