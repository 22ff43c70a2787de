namespace Sevens.Tutorial;

/// <summary>The lesson on shooting: a dead ball before the empty right goal. A miss, or a shot that ends nowhere, restarts it.</summary>
public class GameManagerState_TutorialGoal : Lesson
{
    /// <summary>Seconds that a shot has for reaching the goal.</summary>
    private const float ShotSeconds = 3;

    private static readonly Vector3 spot = new(45, 0, 0);

    /// <summary>Seconds between a miss and the restart.</summary>
    public float timeToRestart = 1;

    protected override string Announcement => GameEvents.TutorialShoot;

    protected override string Step => "goal_done";

    protected override string Advice => "school/again goal";

    private bool IsUndecided => onUpdate == Challenge;

    protected override string Instruction(int controller) => Texts.Get("tutorial text 14");

    protected override void SetUp()
    {
        Ball.StopBall();
        Ball.rb.IsKinematic = false;
        PlaceBall(spot);
        Ball.SetState<BallState_Loose>(null);
        Stand(Learner, spot.X - 5, facing: 1);
        Learner.SetState<GamePlayerState_TutorialKick>(null);
        CancelCalls(); // leaving the kick state of an earlier try has just asked for a restart

        var camera = game.gameCamera;
        camera.Transform.Position = camera.Transform.Position with { X = spot.X };
        camera.SetTargetObject(Scenes.FindByTag("PenaltyRight")!.Transform);
        camera.closeUp = true;
        camera.offsetAttacking = new Vector2(8, 0);
        camera.FieldOfView = 35;
        camera.SetNullZoomUpdate();

        if (PlayerSaveData.Instance.easyController)
        {
            game.activateTouchButton(attack: true, jumpButton: false, switchButtonAttack: false);
            Touch.shootForTutorial?.Active = false;
            Touch.simpleShoot?.Active = true;
        }
        else
        {
            game.ShowMovementOnly(1);
        }
    }

    // The ball's triggers decide.
    protected override void Challenge() { }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        if (!IsUndecided || !IsLine(collider))
            return;
        if (collider.Object.Layer == Layers.GoalRight && Ball.CurrentState is BallState_Loose)
            Succeed("Tutorial Complete");
        else
            Restart();
    }

    /// <summary>Restarts after a while, unless a goal or a ball out has decided by then.</summary>
    public void ForceLateRestart() => CallLater(ShotSeconds, Restart);

    private void Restart()
    {
        if (!IsUndecided)
            return;
        onUpdate = null;
        game.gameCamera.SetTargetObject(null);
        CallLater(timeToRestart, DoRestart);
    }

    private void DoRestart() => StartAgain<GameManagerState_TutorialGoal>();

    public override void Leave()
    {
        base.Leave();
        CancelCalls();
        Ball.SetState<BallState_OutOfBounds>(null);
        Ball.StopBall();
        Ball.rb.IsKinematic = true;
    }
}
