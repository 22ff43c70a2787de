namespace Sevens.PlayerStates;

/// <summary>Goal celebration: the one bought in the shop, or a random run to the crowd, wave or dance.</summary>
public class GamePlayerState_GoalCheer : GamePlayerState
{
    /// <summary>The z in metres at which the run to the crowd ends, short of the advertising boards.</summary>
    private const float NearTheBoards = -30;

    /// <summary>The shop's celebrations by item number, from 1. Higher numbers play the last one.</summary>
    private static readonly string[] bought =
    [
        "Backflip Cheer", "Breakdance Footwork 1", "Casting Spell", "Cheering", "Chicken Dance", "Dancing", "Dancing (1)", "Dancing Running Man",
        "Fight Idle", "Fireball", "Hip Hop Dancing", "Hip Hop Dancing (1)", "Hip Hop Dancing (2)", "Hip Hop Dancing (3)", "Northern Soul Spin Combo",
        "Rapping", "Salsa Dancing", "Samba Dancing", "Silly Dancing", "Strong Gesture", "Sword And Shield Death", "Victory", "Wave Hip Hop Dance",
    ];

    /// <summary>Seconds until the camera follows a scorer.</summary>
    public float followCameraTime = 2;

    /// <summary>Which celebration to play; -1 (a goal in open play) picks one at random.</summary>
    protected int forced;

    private readonly Func<Vector3> runToCrowd;
    private bool waitsForGround;

    public GamePlayerState_GoalCheer() => runToCrowd = () => new Vector3(player.goalPoint.X, 0, -50) - player.Transform.Position.Flat();

    /// <param name="data">From <see cref="FSMData.Celebration"/>; null picks one at random.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.AddToGround();
        forced = data?.intData ?? -1;
        waitsForGround = player.rb.UseGravity;
        if (!waitsForGround)
            Cheer();
        if (forced == -1)
            CallLater(followCameraTime, CameraFollow);
    }

    public override void Leave()
    {
        base.Leave();
        CancelCalls();
    }

    private void CameraFollow() => player.manager.gameCamera.SetTargetObject(player.Transform);

    protected override void OnFrame()
    {
        if (waitsForGround && player.Transform.Position.Y < 0)
        {
            waitsForGround = false;
            player.AddToGround();
            Cheer();
        }

        player.LookAlong(player.facingDirection);
        if (player.Transform.Position.Z < NearTheBoards)
            CelebrateHere("Waving 0");
    }

    protected override void OnPhysicsStep() => player.mover.Step(1);

    private void Cheer()
    {
        player.mover.SetFacingMovDirection();
        player.mover.SetAnimationMethod(-1);
        player.mover.SetMovementMethod(0);
        if (OwnCheer() is > 0 and var cheer)
        {
            CelebrateHere(bought[Math.Min(cheer, bought.Length) - 1]);
            return;
        }

        switch (forced == -1 ? Chance.Int(0, 4) : forced)
        {
            case 0:
                Run("cheer run 0");
                break;
            case 1:
                Run("cheer run 1");
                break;
            case 2:
                CelebrateHere("Waving 0");
                break;
            default:
                CelebrateHere("cheer run 2");
                break;
        }
    }

    /// <summary>Item number of the bought celebration if he plays for club 0, or for the player who answers a challenge; otherwise 0.</summary>
    private int OwnCheer()
    {
        var settings = matchData.Instance;
        bool isComputer = player.manager.IsTeamIA(player.team);
        bool answersChallenge = !isComputer && settings.gameMode == matchData.GameMode.challengeReceive;
        return player.manager.ClubOf(player.team) == 0 || answersChallenge ? settings.items[isComputer ? 1 : 0].Cheer : 0;
    }

    private void Run(string animation)
    {
        player.mover.MoveFunction = runToCrowd;
        player.animationDemo.ForceAnimation(animation);
    }

    private void CelebrateHere(string animation)
    {
        player.facingDirection = -Vector3.UnitZ; // towards the near stand and the camera
        player.mover.MoveFunction = StandStill;
        player.animationDemo.ForceAnimation(animation);
    }
}
