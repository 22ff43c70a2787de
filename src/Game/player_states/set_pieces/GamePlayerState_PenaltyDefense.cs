namespace Sevens.PlayerStates;

/// <summary>
/// The goalkeeper waits for a penalty. When the ball is kicked he dives by the stick. The AI dives at random on every
/// difficulty; this is kept on purpose.
/// </summary>
public class GamePlayerState_PenaltyDefense : GamePlayerState
{
    /// <summary>Ball speed towards his goal, in m/s, from which the penalty counts as kicked.</summary>
    private const float Kicked = 0.1f;

    /// <summary>Ball speed along x, in m/s, below which he catches it standing.</summary>
    public float catchSpeed = 50;

    private bool alreadyHit;
    private float spot;

    /// <summary>The dive input: x is the height, y the side.</summary>
    private Vector3 savingDirection;

    /// <summary>The person has chosen where to dive.</summary>
    public bool HasChosen => savingDirection != Vector3.Zero;

    /// <summary>
    /// He sees the ball leave its spot. By its speed alone, a goalkeeper who updates after the kicker would dive one step earlier than the other,
    /// and save more.
    /// </summary>
    private bool IsKicked => IsStruck && ball.Transform.Position.X != spot;

    private bool IsStruck => ball.rb.Velocity.X * player.courtSide < -Kicked;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        alreadyHit = false;
        savingDirection = Vector3.Zero;
        player.mover.SetRunning(false);
        player.mover.MoveFunction = StandStill;
        player.mover.SetAnimationMethod(-1);
        player.animator.FadeTo("def idle");

        OnControlChanged();
        player.enableAreaColliders(false);
        player.enableBlockColliders(true);
    }

    public override void Leave()
    {
        base.Leave();
        player.enableBlockColliders(false);
    }

    public override void OnControlChanged() =>
        player.manager.SwitchPlayerTo(player, player.manager.GetTeamInputID(player.team, 0), goAuto: false, ignoreBallDribbler: true);

    protected override void OnPhysicsStep()
    {
        player.LookAtPoint(Vector3.Zero);
        player.rb.Velocity = Vector3.Zero;
        if (!IsStruck)
            spot = ball.Transform.Position.X;
        if (player.PlayerInput is Input_Human)
            OnHumanUpdate();
        else
            OnIAUpdate();
    }

    private void OnHumanUpdate()
    {
        float side = player.PlayerInput.GetAxis("Move Horizontal"), height = player.PlayerInput.GetAxis("Move Vertical");
        if (side != 0 || height != 0)
            savingDirection = new Vector3(-Math.Clamp(height, 0, 1), side * player.courtSide, 0);
        if (IsKicked)
            Dive(savingDirection);
    }

    private void OnIAUpdate()
    {
        if (IsKicked && ball.CurrentState is BallState_Loose)
            Dive(new Vector3(Chance.Float(-1, 1), Chance.Float(-1, 1), 0));
    }

    private void Dive(Vector3 direction) => player.SetState<GamePlayerState_SavingPenalties>(FSMData.Dive(direction));

    // ---- a ball that reaches him while he stands

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (alreadyHit || other.Object.Tag != "Ball")
            return;
        alreadyHit = true;
        ball.LastPlayerTouched = player;
        if (MathF.Abs(ball.rb.Velocity.X) < catchSpeed)
            Catch();
        else
            Dive(Vector3.Zero);
    }

    private void Catch()
    {
        player.animationDemo.CatchStanding(ball.Transform.Position.Y / player.playerHeight);
        player.rb.Velocity = Vector3.Zero;
        ball.SetState<BallState_Dribbling>(FSMData.Carrier(player, inHands: true));
        player.SetState<GamePlayerState_WaitAnimation>(
            FSMData.Animation("receive", then: () => player.SetState<GamePlayerState_GoalKeeperGrabbing>(null), endsWithTag: true));
    }
}
