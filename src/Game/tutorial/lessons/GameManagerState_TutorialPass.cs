namespace Sevens.Tutorial;

/// <summary>The lesson on passing: take the ball, pass it to the partner and get it back. A ball that leaves the pitch or the picture restarts it.</summary>
public class GameManagerState_TutorialPass : Lesson
{
    /// <summary>Changes of the last toucher: the learner, the partner, the learner again.</summary>
    private const int Touches = 3;

    /// <summary>Squared distance between the two below which the camera goes close.</summary>
    private const float CloseUpDistance = 700;

    /// <summary>Seconds that a stray ball may stay outside the picture. The camera follows the two men, so a beginner would not find it.</summary>
    private const float MostSecondsUnseen = 3;

    private GamePlayer? lastPlayerTouched;
    private float secondsUnseen;

    /// <summary>The camera's target, halfway between the two.</summary>
    private SceneObject? toFollow;

    protected override string Announcement => GameEvents.TutorialPass;

    protected override string Step => "pass_done";

    protected override string Advice => "school/again pass";

    protected override GamePlayer OtherMan => Partner;

    private bool IsBallSeen => game.gameCamera.Object.Get<Camera>()!.Sees(new Bounds(Ball.Transform.Position, Ball.Transform.Position));

    protected override string Instruction(int controller) => Texts.Get("tutorial text 10");

    protected override void SetUp()
    {
        (PlayerSaveData.Instance.easyController ? Touch.passForTutorial_Easy : Touch.passForTutorial_Normal)?.Active = true;
        game.activateTouchButton(attack: true, jumpButton: false, switchButtonAttack: false);
        Ball.SetState<BallState_OutOfBounds>(null);
        Ball.SetState<BallState_Loose>(null);

        Stand(Partner, 20, facing: -1);
        Stand(Learner, -2, facing: 1);
        Learner.SetState<GamePlayerState_PlayerControlled>(null);
        game.SwitchPlayerTo(Learner, 0, goAuto: true, ignoreBallDribbler: false);
        Partner.Rest();

        toFollow ??= new SceneObject("PassLessonCenter");
        game.gameCamera.SetTargetObject(toFollow.Transform);
        game.gameCamera.offsetAttacking = Vector2.Zero;

        lastPlayerTouched = null;
        secondsUnseen = 0;
        Ball.NetOut();
        PlaceBall(Learner.Transform.Position);
    }

    protected override void OnFrame()
    {
        var learner = Learner.Transform.Position;
        var partner = Partner.Transform.Position;
        game.gameCamera.closeUp = Vector3.DistanceSquared(learner, partner) < CloseUpDistance;
        toFollow!.Transform.Position = (learner + partner) / 2;
        base.OnFrame();
    }

    protected override void Challenge()
    {
        if (Ball.LastPlayerTouched.Exists() && Ball.LastPlayerTouched != lastPlayerTouched)
        {
            lastPlayerTouched = Ball.LastPlayerTouched;
            if (++counter >= Touches)
            {
                Partner.Rest();
                Succeed();
            }
        }

        if (Ball.Dribbler.Exists())
            lastPlayerTouched = Ball.Dribbler;

        secondsUnseen = Ball.Dribbler.Exists() || IsBallSeen ? 0 : secondsUnseen + Time.Delta;
        if (secondsUnseen > MostSecondsUnseen)
            StartAgain<GameManagerState_TutorialPass>();
    }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        if (IsLine(collider))
            StartAgain<GameManagerState_TutorialPass>();
    }

    public override void Leave()
    {
        base.Leave();
        Ball.SetState<BallState_OutOfBounds>(null);
        game.gameCamera.closeUp = false; // the next lessons need the wide view to show the opponent coming
        Touch.passForTutorial_Normal?.Active = false;
        Touch.passForTutorial_Easy?.Active = false;
    }
}
