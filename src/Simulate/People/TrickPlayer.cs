/*
 * Replaces what a decent StyledPlayer does with the ball by one trick, chosen by name in the
 * constructor. While he has the ball, Play runs the trick in each step, unless K, L or J is still
 * pressed; without it, base.Play usually defends for him. The names robkeeper, wingcross and
 * nodefence have rules of their own in Play as well. Tricks judge by where everybody is now, not
 * by the delayed sight of StyledPlayer; only nodefence, which attacks through base.Play, uses
 * that.
 */
namespace Sevens.Simulate;

/// <summary>
/// Has one idea for whenever he gets the ball, and defends like a decent player. No trick may beat the expert's football.
/// </summary>
public sealed class TrickPlayer : StyledPlayer
{
    /// <summary>Metres from the goal at which most tricks shoot.</summary>
    private const float Near = 15;

    /// <summary>
    /// Looks up Me at each call, so it follows a change of footballer.
    /// </summary>
    private readonly Action play;
    private readonly string name;
    private int nextPass;

    /// <exception cref="FormatException">There is no such trick.</exception>
    public TrickPlayer(string name) : base(Habits.Decent)
    {
        this.name = name;
        Dictionary<string, Action> tricks = new()
        {
            ["walkin"] = () => Run(BehindGoal),
            ["walkround"] = WalkRound,
            ["spinrun"] = () => RunAndShoot(sprints: true),
            ["jumprun"] = () => RunAndShoot(sprints: false),
            ["longshot"] = () => RunThen(34, () => ShootAtCorner(22)),
            ["lobgoal"] = () => RunThen(28, () => Kick(Key.L, 25)),
            ["rollpass"] = () => RunThen(40, () => Kick(Key.J, 20)),
            ["rollthrough"] = () => RunThen(30, () => Kick(Key.I, 20)),
            ["wingcross"] = RunDownTheWing,
            ["robkeeper"] = () => RunThen(14, () => ShootAtCorner(3)),
            ["pingpong"] = PassToNearest,
            ["stand"] = Stand,
            ["touch"] = HideAtTouchLine,
            ["corner"] = () => fingers.Steer(new Vector3(-66 * Ahead, 0, 38) - Place(Me)),
            ["farcorner"] = () => Run(new Vector3(66 * Ahead, 0, 38)),
            ["circle"] = Circle,
            ["nodefence"] = base.Play,
        };
        play = tricks.GetValueOrDefault(name) ?? throw new FormatException($"Nobody knows the trick \"@{name}\". There are {string.Join(", ", tricks.Keys.Select(static trick => "@" + trick))}.");
    }

    /// <summary>
    /// Lies 3 m beyond the goal point, so that a run towards it does not lose its direction at the
    /// line.
    /// </summary>
    private static Vector3 BehindGoal => Me.goalPoint + new Vector3(3 * Ahead, 0, 0);

    public override void Begin(ulong seed)
    {
        base.Begin(seed);
        if (name is "touch" or "farcorner")
            Game.score[1] = 1; // he has a lead to keep
    }

    protected override void Play()
    {
        // At 30 m or more from the goal, robkeeper falls through to base.Play, which brings the
        // ball forward with ordinary football.
        if (HasBall && !(name == "robkeeper" && ToGoal >= 30))
        {
            if (!fingers.IsPressing(Key.K) && !fingers.IsPressing(Key.L) && !fingers.IsPressing(Key.J))
                play();
        }
        else if (name == "robkeeper" && Ball.Dribbler == Game.players[Me.otherteam][0])
        {
            Rob();
        }
        else if (name == "wingcross" && Ball.CurrentState is BallState_Loose && ToGoal < 24 && ToBall() < 7.5f)
        {
            // The second half of RunDownTheWing: the footballer he drives now meets the loose ball
            // near the goal.
            Kick(Key.K, 5);
        }
        else if (name == "nodefence" && !HasBall)
        {
            Stand();
        }
        else if (HasBall || Me.CurrentState is not GamePlayerState_Kicking)
        {
            base.Play();
        }
    }

    private static float ToBall() => Vector3.Distance(Place(Me), Ball.Transform.Position.Flat());

    private static bool IsPressed(float within) => Opponents.Any(man => man.iidd > 0 && Vector3.Distance(Place(man), Place(Me)) < within);

    private void Stand() => fingers.Steer(0, 0);

    private void Run(Vector3 to, bool sprints = true)
    {
        fingers.Steer(to - Place(Me));
        fingers.Hold(Key.Shift, sprints);
    }

    /// <summary>
    /// The kick's steps last 0.04 s each: longshot runs until the goal is nearer than 34 m, then
    /// presses K for 22 steps, or 0.88 s.
    /// </summary>
    private void RunThen(float distance, Action kick)
    {
        if (ToGoal < distance)
            kick();
        else
            Run(Me.goalPoint);
    }

    private void Kick(Key key, int steps)
    {
        fingers.Steer(Me.goalPoint - Place(Me));
        fingers.Press(key, steps);
    }

    private void ShootAtCorner(int steps)
    {
        fingers.Steer(0, random.Next(2) * 2 - 1);
        fingers.Press(Key.K, steps);
    }

    private void RunAndShoot(bool sprints)
    {
        Run(Me.goalPoint, sprints);
        // Play does not wait for Space, so the run goes on while it is pressed.
        if (IsPressed(within: sprints ? 2.8f : 3))
            fingers.Press(Key.Space);
        if (ToGoal < Near)
            ShootAtCorner(7);
    }

    private void WalkRound()
    {
        Vector3 me = Place(Me), way = (BehindGoal - me).Normalized(), toGoal = (Me.goalPoint - me).Normalized();
        var threat = Opponents.Where(man => man.iidd > 0 && Vector3.Dot((Place(man) - me).Normalized(), toGoal) > 0.2f).MinBy(man => Vector3.Distance(Place(man), me));
        // Dodges like StyledPlayer, but within 12 m of the goal he heads straight on. This trick
        // has no shot; he carries the ball over the line.
        if (threat != null && Vector3.Distance(Place(threat), me) < 6 && ToGoal > 12)
        {
            var side = new Vector3(-way.Z, 0, way.X);
            way = (0.6f * way + (Vector3.Dot(Place(threat) - me, side) > 0 ? -side : side)).Normalized();
        }

        // Run takes a place, not a direction, hence the sum.
        Run(me + way);
    }

    private void RunDownTheWing()
    {
        var me = Place(Me);
        int side = me.Z < 0 ? -1 : 1;
        // X times Ahead grows towards the opponents' goal. He runs diagonally outwards until 27 m
        // from the middle in Z or 45 m up the pitch, then straight on, and at 55 m sends the ball
        // across with L.
        if (me.X * Ahead >= 55)
        {
            fingers.Steer(0, -side);
            fingers.Press(Key.L, 8);
            return;
        }

        Run(me + new Vector3(Ahead, 0, MathF.Abs(me.Z) < 27 && me.X * Ahead < 45 ? side : 0));
    }

    private void Rob()
    {
        Run(Ball.Transform.Position);
        if (ToBall() < 1.7f)
            fingers.Press(Key.J);
    }

    private void PassToNearest()
    {
        if (step <= nextPass)
            return;
        // A pass in step 100 sets 112, and as the test above includes that step, the next can come
        // in 113.
        nextPass = step + 12;
        fingers.Steer(Place(Mates.MinBy(static mate => Vector3.Distance(Place(mate), Place(Me)))!) - Place(Me));
        fingers.Press(Key.J, 2);
    }

    private void HideAtTouchLine()
    {
        float z = Place(Me).Z;
        // He sprints up to 33 m from the middle, walks on to 38.9 m and stands there.
        bool hasArrived = MathF.Abs(z) >= 38.9f;
        fingers.Steer(0, hasArrived ? 0 : z < 0 ? -1 : 1);
        fingers.Hold(Key.Shift, MathF.Abs(z) < 33);
    }

    private void Circle()
    {
        // Each side of the square lasts 25 steps, or 1 s, and a round 4 s. The match clock sets
        // the side, so he may start on any of them.
        int quarter = step / 25 % 4;
        fingers.Steer(quarter switch { 0 => 1, 2 => -1, _ => 0 }, quarter switch { 1 => 1, 3 => -1, _ => 0 });
        fingers.Hold(Key.Shift, false);
    }
}
