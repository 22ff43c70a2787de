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

    protected override void OnCreated()
    {
        ball = Scenes.Find<Ball>()!;
        trailSuperShoot = ball.superShootTrail;
        trailSuperShoot?.Seconds = 0;
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening("shoot", OnShoot);
        EventManager.StartListening("clear", OnShoot);
        EventManager.StartListening("onlyShoot", OnShoot);
        EventManager.StartListening("welcome", OnWelcome);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening("shoot", OnShoot);
        EventManager.StopListening("clear", OnShoot);
        EventManager.StopListening("onlyShoot", OnShoot);
        EventManager.StopListening("welcome", OnWelcome);
    }

    protected override void OnFirstFrame()
    {
        superShootFx = Resources.Need<Template>("PowerUpFxs/" + SuperShootName).Clone();
        superShootFx.Active = false;
    }

    protected override void OnFrame()
    {
        if (superShootFx is not { Active: true })
            return;

        // The picture shows the ball up to a step behind where it is; a flame must not run ahead of it.
        superShootFx.Transform.Position = ball.Transform.Position - ball.rb.Velocity * Time.Step;
        superShootFx.Transform.ChildAt(0).Rotation = Vectors.LookRotation(-ball.rb.Velocity);
    }

    public void ShowSuperShot() => superShootFx?.Active = true;

    public void HideSuperShot() => superShootFx?.Active = false;

    protected void OnShoot(EventData data)
    {
        var kicker = data.gamePlayer!;
        if (!kicker.manager.tutorial && kicker.iidd != 0 && kicker.manager.powerupsManager!.IsPowerUpActive<PowerUp_SuperShoot>(kicker.team))
        {
            ShowSuperShot();
            trailSuperShoot?.Clear();
        }
        else if (ball.trail != null)
        {
            ball.trail.Clear();
            ball.trail.Seconds = originalTrailTime;
        }
    }

    protected void OnWelcome(EventData data) => originalTrailTime = ball.trail?.Seconds ?? 0;
}
