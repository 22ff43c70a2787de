namespace Sevens.Players;

/// <summary>
/// Waits for an animation, identified by its animator tag, and then invokes a callback. Without a callback he stays
/// until his state is changed from outside.
/// </summary>
public class GamePlayerState_WaitAnimation : GamePlayerState
{
    /// <summary>Seconds of waiting after which a warning is logged.</summary>
    private const float Suspicious = 10;

    protected Action? OnFinish;

    /// <summary>Seconds left of the animation.</summary>
    protected float time;

    protected string currentTag = "";

    /// <summary>The animation has started and its length is known.</summary>
    protected bool timeLoaded;

    /// <summary>Ends when the tag is gone, not by time.</summary>
    protected bool dontUseTime;

    /// <summary>The tag has been seen.</summary>
    protected bool start;

    protected float timeOffset;
    protected bool cancelByInput;
    protected bool isIA;

    /// <summary>True holds him in place (despite the name); false lets him slide on.</summary>
    protected bool dontBrake;

    protected bool switchPlayer;

    /// <summary>Timeout in seconds in case the tagged animation never starts.</summary>
    protected float startHelp;

    private float waited;

    private bool ShowsTag => player.animator.HasTag(currentTag);

    /// <param name="data">From <see cref="FSMData.Animation"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        OnFinish = data!.actionData;
        time = -1;
        currentTag = data.stringData;
        timeLoaded = dontUseTime = data.boolData;
        start = ShowsTag;
        timeOffset = data.floatData;
        cancelByInput = data.boolData2;
        isIA = player.manager.IsTeamIA(player.team);
        dontBrake = data.boolData3;
        switchPlayer = data.stringData2 == FSMData.SwitchesPlayer;
        startHelp = 1;
        waited = 0;
        player.mover.SetAnimationMethod(-1);
        player.mover.MoveFunction = StandStill;
    }

    protected override void OnFrame()
    {
        ReportLongWait();
        if (ball.Dribbler == player)
            player.HearWishes();
        if (!timeLoaded)
            MeasureTime();
        else if (dontUseTime)
            WaitForEndOfTag();
        else
            WaitForEndOfTime();
    }

    private void MeasureTime()
    {
        if (!ShowsTag)
            return;
        timeLoaded = true;
        var animator = player.animator;
        time = animator.ClipCount == 0 ? 0 : animator.StateLength - animator.ClipLength * animator.Progress - timeOffset;
    }

    private void WaitForEndOfTag()
    {
        if (ShowsTag)
        {
            start = true;
        }
        else if (start)
        {
            OnFinish?.Invoke();
        }
        else
        {
            startHelp -= Time.Delta;
            start = startHelp < 0;
        }
    }

    private void WaitForEndOfTime()
    {
        if (time < 0 || MovesOn())
            OnFinish?.Invoke();
        if (player.CurrentState == this && switchPlayer && player.iidd == 0 && !ShowsTag)
        {
            time = -1;
            OnFinish?.Invoke();
        }

        time -= Time.Delta;
    }

    private bool MovesOn() => cancelByInput && player.iidd != 0 && (isIA || player.HasWish || player.mover.InputMove() != Vector3.Zero);

    private void ReportLongWait()
    {
        bool wasShort = waited <= Suspicious;
        waited += Time.Delta;
        if (wasShort && waited > Suspicious && OnFinish != null)
            Log.Warning($"{player.playerName} has waited {Suspicious} s for the end of \"{currentTag}\" and shows \"{player.animator.StateName}\".");
    }

    protected override void OnPhysicsStep()
    {
        if (dontBrake)
            player.rb.Velocity = Vector3.Zero;
    }

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ground")
            player.OnGroundTouch();
    }

    public override bool CanBeSwitchTo() => false;

    // The animation plays out, but he no longer has a ball to dribble or hold after it.
    public override void OnPlayStopped()
    {
        if (currentTag == "receive")
            OnFinish = player.GoOn;
    }
}
