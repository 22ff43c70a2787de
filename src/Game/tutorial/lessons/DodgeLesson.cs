namespace Sevens.Tutorial;

/// <summary>A lesson in which a chaser attacks the dribbling learner, who has to evade during the attack. Losing the ball restarts it.</summary>
public abstract class DodgeLesson : Lesson
{
    /// <summary>The learner has evaded while the opponent attacked.</summary>
    private bool done;

    protected override GamePlayer OtherMan => Opponent;

    /// <summary>The chaser pushes; otherwise he slides.</summary>
    protected abstract bool Pushes { get; }

    /// <summary>Squared distance from the ball at which the chaser attacks.</summary>
    protected abstract float AttackDistance { get; }

    protected abstract bool IsEvading { get; }

    protected abstract bool IsAttacking { get; }

    private bool IsBallLost => Ball.CurrentState is BallState_Loose || Opponent.CurrentState is GamePlayerState_Auto || Ball.Dribbler is { IsAlive: true, team: 1 };

    protected abstract void Restart();

    protected override void SetUp()
    {
        Learner.allowWalkSteal = Opponent.allowWalkSteal = false;
        game.SwitchPlayerTo(Learner, 0, goAuto: false, ignoreBallDribbler: true);
        Stand(Opponent, 30, facing: -1);
        Stand(Learner, -10, facing: 1);
        game.gameCamera.SetTargetObject(Ball.Transform);
        GiveBall(Learner);
        game.activateTouchButton(attack: true, jumpButton: true, switchButtonAttack: false);

        Opponent.LoadDificulty(matchData.Difficulty.easy);
        Opponent.isDefender = false;
        Opponent.SetState<GamePlayerState_TutorialChase>(FSMData.TutorialChase(Learner, AttackDistance, Pushes));
        done = false;
    }

    protected override void Challenge()
    {
        bool isDuel = IsEvading && IsAttacking;
        if (done)
        {
            if (!isDuel)
                Succeed();
        }
        else if (IsBallLost && !IsAttacking)
        {
            Restart();
        }
        else
        {
            done = isDuel;
        }
    }

    public override void Leave()
    {
        base.Leave();
        Ball.SetState<BallState_OutOfBounds>(null);
    }
}
