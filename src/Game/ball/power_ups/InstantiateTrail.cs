namespace Sevens.Balls;

/// <summary>
/// The trail behind a footballer who runs with the speed power-up.
/// Its look is set in "content/Match/effects.json".
/// </summary>
public class InstantiateTrail : Component
{
    public string trailName = "playerTrail1";

    /// <summary>Frames that the trail takes to fade out, whatever its length.</summary>
    private const int FramesToFade = 15;

    private GamePlayer player = null!;
    private Trail trail = null!;
    private SceneObject fxlines = null!;
    private float initialTrailTime;
    private Phase phase;

    private enum Phase { Off, WaitsForRun, Runs }

    public void InstantiatePlayerTrail(GamePlayer player)
    {
        this.player = player;
        var made = Resources.Need<Template>("PowerUpFxs/" + trailName).Clone(Object);
        trail = made.Get<Trail>()!;
        initialTrailTime = trail.Seconds;
        fxlines = made.Transform.ChildAt(0).Object;
    }

    protected override void OnFrame()
    {
        if (phase == Phase.WaitsForRun && IsRunningFast())
        {
            trail.Seconds = initialTrailTime;
            trail.Enabled = fxlines.Active = true;
            phase = Phase.Runs;
        }
        else if (phase == Phase.Runs && (!player.mover.isRunning || player.rb.Velocity == Vector3.Zero))
        {
            StartRoutine(FadeOut());
            fxlines.Active = false;
            phase = Phase.WaitsForRun;
        }
    }

    private bool IsRunningFast() =>
        player.mover.isRunning && player.rb.Velocity.LengthSquared() > 0.8f && player.manager.powerupsManager!.IsPowerUpActive<PowerUp_Speed>(player.team);

    /// <summary>Arms the trail: it shows whenever he runs.</summary>
    public void EnableTrail()
    {
        StopRoutines();
        fxlines.Active = false;
        phase = Phase.WaitsForRun;
    }

    public void StopTrail() => trail.Enabled = fxlines.Active = false;

    /// <summary>Disarms the trail and fades it out.</summary>
    public void StopTrailSmooth()
    {
        phase = Phase.Off;
        if (trail.Enabled)
            StartRoutine(FadeOut());
    }

    private IEnumerator<Wait> FadeOut()
    {
        float share = trail.Seconds / FramesToFade;
        while (trail.Seconds > 0)
        {
            trail.Seconds -= share;
            yield return Wait.NextFrame;
        }

        StopTrail();
    }
}
