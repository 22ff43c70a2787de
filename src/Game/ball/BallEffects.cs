namespace Sevens.Balls;

/// <summary>
/// Trails and flames of shots.
/// Their looks are set in "content/Match/effects.json".
/// </summary>
public class BallEffects : Component
{
    public string SuperShootName = "super_shoot_fx";

    /// <summary>Hidden unless a super shot flies.</summary>
    public SceneObject? superShootFx;

    private Ball ball = null!;

    protected override void OnCreated() => ball = Scenes.Find<Ball>()!;

    protected override void OnEnabled()
    {
        EventManager.StartListening(GameEvents.Shoot, OnShoot);
        EventManager.StartListening(GameEvents.Clear, OnShoot);
        EventManager.StartListening(GameEvents.OnlyShoot, OnShoot);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.Shoot, OnShoot);
        EventManager.StopListening(GameEvents.Clear, OnShoot);
        EventManager.StopListening(GameEvents.OnlyShoot, OnShoot);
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

        // Rendering lags up to one physics step behind, so move the flame back or it would run ahead of the ball.
        superShootFx.Transform.Position = ball.Transform.Position - ball.rb.Velocity * Time.Step;
        superShootFx.Transform.ChildAt(0).Rotation = Vectors.LookRotation(-ball.rb.Velocity);
    }

    public void ShowSuperShot() => superShootFx?.Active = true;

    public void HideSuperShot() => superShootFx?.Active = false;

    // Only restarts the trails; the ball sets their length.
    private void OnShoot(EventData data)
    {
        var kicker = data.gamePlayer!;
        if (!kicker.manager.tutorial && kicker.iidd != 0 && kicker.manager.powerupsManager!.IsPowerUpActive<PowerUp_SuperShoot>(kicker.team))
        {
            ShowSuperShot();
            ball.superShootTrail?.Clear();
        }
        else
        {
            ball.trail?.Clear();
        }
    }
}
