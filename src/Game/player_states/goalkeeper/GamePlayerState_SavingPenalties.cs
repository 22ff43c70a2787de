namespace Sevens.PlayerStates;

/// <summary>The goalkeeper's dive at a penalty, and his reaction to the result. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_SavingPenalties : GamePlayerState
{
    // Seconds until the save is over at the latest.
    private const float LowSaveLasts = 0.5f;
    private const float StandingSaveLasts = 1.1f;
    private const float JumpLasts = 2.5f;

    /// <summary>Side component from which a low save needs the long dive.</summary>
    private const float FarOnTheGround = 0.4f;

    /// <summary>Metres from the middle: shots within HelpWidth correct the dive, and one at FullDive needs all his speed.</summary>
    private const float HelpWidth = 6;
    private const float FullDive = 4.3f;

    /// <summary>Metres from the middle within which the dive assist lets him step into the ball's way instead.</summary>
    private const float OneStep = 1.2f;

    /// <summary>Metres from the middle within which a shot comes straight at a goalkeeper who stays there.</summary>
    private const float AtHim = 0.6f;

    /// <summary>Height in metres from which a shot flies over a low save.</summary>
    private const float OverHim = 0.8f;

    /// <summary>Height in metres below which a shot flies under a save in the upper corner.</summary>
    private const float HighBall = 2.2f;

    private static readonly string[] disappointments = ["Defeat", "Disappointed", "Defeat Idle", "Defeat Idle"];

    /// <summary>Sideways speed of a full dive, in m/s.</summary>
    [Tuned] public float velocity;

    /// <summary>With sideways input up to this he stays in the middle.</summary>
    [Tuned] public float centerOffset;

    [Tuned] public float centerJumpStr;
    [Tuned] public float diagonalJumpStr;

    // Height input below the first makes a low save, below the second a middle one.
    public float division1 = 0.3f;
    public float division2 = 0.6f;

    /// <summary>Speed off the goal line towards the ball, in m/s.</summary>
    public float xOffset = 0.5f;

    /// <summary>Dive assist: corrects the dive towards the shot.</summary>
    [Tuned] public bool help;

    public float brakeStr = 0.1f;

    /// <summary>Written by the phase when the kick is decided.</summary>
    public bool wasGoal;

    private string currentAnimationName = "";
    private bool centered;
    private bool bottomSave;
    private float counterTime;

    /// <param name="data">From <see cref="FSMData.Dive"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        wasGoal = bottomSave = false;
        float height = MathF.Abs(data!.vector3Data.X), side = data.vector3Data.Y;
        centered = MathF.Abs(side) <= centerOffset;
        if (help)
            Correct(ref side, ref height);
        player.rb.Velocity = new Vector3(0, 0, velocity * side);
        if (height != 0)
            Jump(height);
        player.enableBlockColliders(true);
        if (centered)
            Block(jumps: height != 0);
        else
            Dive(height, side);
    }

    /// <summary>
    /// Dive assist: if he guessed the right side, the dive's length is matched to the shot. A person's dive also gets the height of the ball:
    /// who points only sideways would lie below nearly every penalty, and who points up as well would fly over it.
    /// </summary>
    private void Correct(ref float side, ref float height)
    {
        var way = player.Transform.Position - ball.Transform.Position;
        float target = ball.Transform.Position.Z + way.X * ball.rb.Velocity.Z / ball.rb.Velocity.X;
        bool guessedRight = side == 0 ? MathF.Abs(target) < AtHim : MathF.Abs(target) < HelpWidth && side * target > 0;
        if (!guessedRight)
            return;
        float time = way.X / ball.rb.Velocity.X;
        centered = MathF.Abs(target) < OneStep;
        side = Math.Clamp(target / (centered ? velocity * time : FullDive), -1, 1);
        float ballHeight = ball.getPositionToTime(time).Y, middle = (division1 + division2) / 2;
        if (player.PlayerInput is Input_Human && (height == 0 && ballHeight > OverHim || height > middle && ballHeight < HighBall))
            height = middle;
    }

    private void Jump(float height)
    {
        player.SetGravity(true);
        float towardsBall = MathF.Sign(ball.Transform.Position.X - player.Transform.Position.X);
        player.rb.Velocity += new Vector3(towardsBall * xOffset, height * (centered ? centerJumpStr : diagonalJumpStr), 0);
    }

    private void Block(bool jumps)
    {
        counterTime = jumps ? JumpLasts : StandingSaveLasts;
        if (jumps)
            currentAnimationName = player.animationDemo.SetCenterBlocking();
        else
            player.animator.FadeTo("clear chest ball");
    }

    private void Dive(float height, float side)
    {
        bottomSave = height < division1;
        counterTime = bottomSave ? LowSaveLasts : JumpLasts;
        bool right = side * player.courtSide < 0;
        if (!bottomSave)
        {
            currentAnimationName = height < division2
                ? player.animationDemo.SetSaving(right, "Goalkeeper Diving Save R", "Goalkeeper Diving Save L")
                : player.animationDemo.SetSaving(right, "Top Right Save", "Top Left Save");
        }
        else if (MathF.Abs(side) >= FarOnTheGround)
        {
            player.animationDemo.SetSaving(right, "Bottom Right Save Fast", "Bottom Left Save Fast");
        }
        else
        {
            player.animationDemo.SetSaving(right, "Bottom Right Save", "Bottom Left Save");
        }
    }

    public override void Leave()
    {
        base.Leave();
        player.enableBlockColliders(false);
        player.animationDemo.SetNormalSpeed();
    }

    protected override void OnFrame()
    {
        AddToGround();
        if (player.CurrentState != this)
            return;
        counterTime -= Time.Delta;
        if (counterTime < 0 && bottomSave)
            waitAnimation();
        else if (counterTime < 0 || player.animator.HasTag("Idle"))
            CheckNextState();
    }

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ground")
            AddToGround();
    }

    private void AddToGround()
    {
        if (!player.rb.UseGravity || player.rb.Velocity.Y >= 0 || player.Transform.Position.Y >= player.manager.gamePlayerY)
            return;
        player.SetGravity(false);
        player.Transform.Position = player.Transform.Position with { Y = player.manager.gamePlayerY };
        player.rb.Velocity = player.rb.Velocity.Flat();
        if (bottomSave)
            return;
        player.rb.Velocity *= brakeStr * Time.Delta;
        if (centered)
            return;
        player.animator.FadeTo(currentAnimationName + " 0");
        waitAnimation();
    }

    private void waitAnimation()
    {
        player.rb.Velocity = Vector3.Zero;
        if (player.animator.HasTag("Idle"))
            CheckNextState();
        else
            player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("Save", then: CheckNextState, endsWithTag: true));
    }

    private void CheckNextState()
    {
        var manager = player.manager;
        if (manager.CurrentState is GameManagerState_PenaltiesOn or GameManagerState_PenalTransition or GameManagerState_End)
            ShowFeelings();
        else if (player.PlayerInput is Input_Human)
            manager.SwitchPlayer(player, dontGoAuto: true, force: false);
        else
            player.SetState<GamePlayerState_Auto>(null);
    }

    private void ShowFeelings()
    {
        if (!wasGoal)
        {
            player.SetState<GamePlayerState_GoalCheer>(FSMData.Celebration(2));
            return;
        }

        player.animator.FadeTo(disappointments[Chance.Int(0, disappointments.Length)]);
        player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("", endsWithTag: true));
    }
}
