namespace Sevens.Simulate;

/// <summary>
/// A scripted person at the keyboard, who plays for the home side. This base class skips the shows and takes the
/// restarts; the subclasses play football.
/// </summary>
public abstract class Person
{
    protected readonly Fingers fingers = new();
    protected Random random = new();

    /// <summary>Physics steps since the match was loaded.</summary>
    protected int step;

    public Fingers Fingers => fingers;

    protected static SimpleGameManager Game => SimpleGameManager.Instance;
    protected static Ball Ball => Game.ball;

    /// <summary>The footballer whom he drives.</summary>
    protected static GamePlayer Me => Game.gameInput[0]!.currentPlayer!;

    protected static int Ahead => Me.courtSide;
    protected static IEnumerable<GamePlayer> Mates => Game.players[Me.team].Where(static man => man != Me && man.iidd > 0);
    protected static IEnumerable<GamePlayer> Opponents => Game.players[Me.otherteam];
    protected static bool HasBall => Ball.Dribbler == Me && Me.CurrentState is GamePlayerState_Dribbling;
    protected static float ToGoal => Vector3.Distance(Place(Me), Me.goalPoint);

    protected static Vector3 Place(GamePlayer man) => man.Transform.Position.Flat();

    /// <param name="name">A player, with changed habits after colons ("tap:ShootFrom=12"), or a trick ("@walkin").</param>
    /// <exception cref="FormatException">There is no such person.</exception>
    public static Person Find(string name) => name.StartsWith('@') ? new TrickPlayer(name[1..]) : new StyledPlayer(Habits.Find(name));

    public virtual void Begin(ulong seed) => random = new Random((int)seed * 77 + 5);

    /// <summary>Call before each physics step.</summary>
    public void Act()
    {
        step++;
        fingers.Tick();
        if (Game.gameInput[0]?.currentPlayer is not { } me)
            return;
        if (Game.CurrentState is GameManagerState_Intro or GameManagerState_Goal || replayManager.Instance is { IsPlaying: true })
            Skip();
        else if (me.CurrentState is GamePlayerState_GoalKeeperGrabbing)
            ThrowOut();
        else if (TakesRestart(me) || Game.CurrentState is not GameManagerState_PlayOn)
            Restart();
        else
            Play();
    }

    protected abstract void Play();

    private void Skip()
    {
        if (step % 10 == 0)
            fingers.Press(Key.J);
    }

    private void ThrowOut()
    {
        if (step % 20 != 0)
            return;
        var free = Mates.MinBy(static mate => Vector3.Distance(Place(mate), Place(Me)) + 3 * Opponents.Count(man => Vector3.Distance(Place(man), Place(mate)) < 6))!;
        fingers.Steer(Place(free) - Place(Me));
        fingers.Press(Key.J, 5);
    }

    private void Restart()
    {
        if (step % 25 == 0)
            fingers.Steer(random.Next(-1, 2), random.Next(-1, 2));
        if (step % 25 == 8)
            fingers.Press(Key.J, 6);
    }

    private static bool TakesRestart(GamePlayer me) =>
        me.CurrentState is GamePlayerState_AimedRestart or GamePlayerState_FreeKick or GamePlayerState_CornerKick or GamePlayerState_KickOff or GamePlayerState_PlayerControlled_Lateral;
}
