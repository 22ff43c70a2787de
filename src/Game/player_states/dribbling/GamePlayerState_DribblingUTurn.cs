namespace Sevens.PlayerStates;

/// <summary>A U-turn with the ball. A kick button pressed meanwhile is buffered until the turn ends.</summary>
public class GamePlayerState_DribblingUTurn : GamePlayerState
{
    /// <summary>Maximum duration of an AI turn, in seconds.</summary>
    private const float LongestOfComputer = 0.25f;

    /// <summary>Factor on his velocity when the turn begins.</summary>
    public float speedMultiplier = 0.01f;

    /// <summary>His facing after the turn.</summary>
    protected Vector3 lastDirection;

    /// <summary>The buffered kick: "pass", "shot", "lob" or empty. The last button wins.</summary>
    protected string kick = "";

    /// <summary>Seconds of charge collected for the buffered kick.</summary>
    protected float charged;

    protected float iaTime;

    private bool isIA;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        kick = "";
        charged = 0;
        player.animationDemo.SetBallPosession(true);
        player.mover.UpdateRunning(false);
        player.animationDemo.SetTurningAround();
        player.modelTransform.Rotation = Vectors.LookRotation(-player.modelTransform.Forward);
        player.rb.Velocity *= speedMultiplier;

        iaTime = LongestOfComputer;
        lastDirection = player.modelTransform.Forward;
        isIA = player.manager.IsTeamIA(player.team);
        if (isIA)
            return;
        player.mover.MoveFunction = player.mover.InputMove;
        if (player.mover.InputMove().Normalized() is var stick && stick != Vector3.Zero)
            lastDirection = stick;
    }

    public override void Leave()
    {
        base.Leave();
        player.facingDirection = lastDirection;
        player.shootingBarBackground.Active = false;
    }

    protected override void OnFrame()
    {
        if (!Asks("pass") && !Asks("shot"))
            Asks("lob");
        player.mover.UpdateMovDir();
        player.PlayerRunInput();
        if (isIA ? (iaTime -= Time.Delta) < 0 : HasChangedHisMind())
            GoDribbling();
    }

    private bool Asks(string button)
    {
        if (!player.PlayerInput.GetButtonDown(button))
            return false;
        charged = button == kick ? charged + Time.Delta : Time.Delta;
        kick = button;
        bool shoots = button == "shot";
        player.shootingBarBackground.Active = shoots;
        if (shoots)
            player.UpdateBar(charged / player.GetState<GamePlayerState_Shooting>().ChargeTime);
        return true;
    }

    // True if the stick is released or points sideways, which ends the turn early.
    private bool HasChangedHisMind() => MathF.Abs(Vector3.Dot(player.mover.InputMove().Normalized(), lastDirection)) < 0.5f;

    protected override void OnPhysicsStep()
    {
        if (!player.animationDemo.IsTurning())
            GoDribbling();
    }

    public override bool CanBeSwitchTo() => false;

    public override void OnPlayStopped() => player.GoOn();

    protected void GoDribbling()
    {
        if (kick == "")
        {
            player.GoDribbling();
            return;
        }

        ball.SetVelocity(Vector3.Zero);
        var data = FSMData.Kick(kick, charged: charged);
        if (kick == "pass")
            player.SetState<GamePlayerState_Passing>(data);
        else if (kick == "shot")
            player.SetState<GamePlayerState_Shooting>(data);
        else
            player.SetState<GamePlayerState_Lobbing>(data);
    }
}
