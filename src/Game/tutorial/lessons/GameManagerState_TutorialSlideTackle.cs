namespace Sevens.Tutorial;

/// <summary>The lesson on the slide tackle: the opponent walks the ball towards the learner's goal. Pushes and standing tackles are cancelled.</summary>
public class GameManagerState_TutorialSlideTackle : Lesson
{
    /// <summary>The lesson restarts when the attacker's x falls below this.</summary>
    public float courtLimit = -30;

    // The attacker walks around a learner who stands so near before him, in metres ahead and to the side.
    private const float SwerveAhead = 3;
    private const float SwerveAside = 1.2f;

    // An arrow at the touch pad's slide button, and its caption.
    public SceneObject arrowForTutorial = null!;
    public SceneObject arrowForTutorialText = null!;

    protected override string Announcement => GameEvents.TutorialSlideTackle;

    protected override string Step => "tackle_done";

    protected override string Advice => "school/again slide";

    protected override GamePlayer OtherMan => Opponent;

    protected override string Instruction(int controller) => Texts.Get("tutorial text 13");

    protected override void SetUp()
    {
        arrowForTutorial.Active = arrowForTutorialText.Active = true;
        game.SwitchPlayerTo(Learner, 0, goAuto: false, ignoreBallDribbler: true);
        Learner.allowWalkSteal = false;
        Stand(Opponent, 30, facing: -1);
        Stand(Learner, -10, facing: 1);
        Learner.SetState<GamePlayerState_PlayerControlled>(null);

        var camera = game.gameCamera;
        camera.SetTargetObject(Learner.Transform);
        camera.closeUp = false;
        camera.offsetDefending = new Vector2(12, 0);
        GiveBall(Opponent);
        var towardsGoal = Opponent.mover.MoveFunction!;
        Opponent.mover.MoveFunction = () => AroundLearner(towardsGoal());
        Opponent.LoadDificulty(matchData.Difficulty.easy);

        (PlayerSaveData.Instance.easyController ? Touch.slideSimple : Touch.slideNormal)?.Active = true;
        game.activateTouchButton(attack: false, jumpButton: false, switchButtonAttack: false);
        game.ShowMovementOnly(2);
    }

    // Otherwise he would push a learner who is still reading the sign back to the line where the lesson fails.
    private Vector3 AroundLearner(Vector3 way)
    {
        var toLearner = (Learner.Transform.Position - Opponent.Transform.Position).Flat();
        var right = new Vector3(way.Z, 0, -way.X);
        float ahead = Vector3.Dot(toLearner, way), aside = Vector3.Dot(toLearner, right);
        bool isInTheWay = ahead is > 0 and < SwerveAhead && MathF.Abs(aside) < SwerveAside;
        bool isStanding = Learner.CurrentState is GamePlayerState_PlayerControlled && Learner.rb.Velocity.LengthSquared() < 1;
        return isInTheWay && isStanding ? (way + (aside > 0 ? -right : right)).Normalized() : way;
    }

    protected override void Challenge()
    {
        Opponent.mover.SetRunning(false);
        var doing = Learner.CurrentState;
        if (Opponent.Transform.Position.X < courtLimit)
            StartAgain<GameManagerState_TutorialSlideTackle>();
        else if (doing is GamePlayerState_Dribbling || doing is GamePlayerState_PlayerControlled && Ball.CurrentState is BallState_Loose)
            Succeed();
        else if (doing is GamePlayerState_TryToHit or GamePlayerState_Tackle)
            Learner.SetState<GamePlayerState_PlayerControlled>(null);
    }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        if (IsLine(collider))
            StartAgain<GameManagerState_TutorialSlideTackle>();
    }

    public override void Leave()
    {
        base.Leave();
        Learner.Rest();
        Opponent.Rest();
        Ball.SetState<BallState_OutOfBounds>(null);
        Touch.slideSimple?.Active = false;
        Touch.slideNormal?.Active = false;
    }
}
