/*
 * Drives one footballer in open play by pressing keys, as late and as roughly as his Habits say.
 * Each call of Play stores a snapshot of the pitch, takes the oldest one kept as what he sees, and
 * then attacks, waits or defends, depending on who has the ball now. Other men's places come from
 * that old snapshot, his own mostly from the present. Attack and Defend share one clock,
 * nextThought; between two decisions he gives no new orders, except that a shot is considered in
 * each step.
 */
namespace Sevens.Simulate;

/// <summary>Plays a whole match by his <see cref="Habits"/>.</summary>
public class StyledPlayer(Habits habits) : Person
{
    /// <summary>Game seconds of a tapped pass.</summary>
    private const float Tap = 0.08f;

    /// <summary>Ratio of sideways to forward distance from which he does not shoot.</summary>
    private const float TooSharp = 1.4f;

    /// <summary>Steps between two changes of footballer.</summary>
    private const int ChangePause = 15;

    private readonly Queue<Sight> past = [];
    /// <summary>
    /// Null until the first Look, so Play must call Look before anything else.
    /// </summary>
    private Sight seen = null!;
    private int nextThought;
    /// <summary>
    /// Far enough back that he may change footballer from the first step on.
    /// </summary>
    private int lastChange = -100;

    /// <summary>His last pass, until somebody has asked for it.</summary>
    public AimedPass? LastPass { get; set; }

    /// <summary>The team-mate meant, the step in which he pressed, and the distance of the nearest opponent.</summary>
    public sealed record AimedPass(GamePlayer To, int Step, float Opponent);

    /// <summary>Where everybody was, some time ago.</summary>
    private sealed record Sight(Vector3 Ball, GamePlayer? Carrier, Dictionary<GamePlayer, Vector3> Men);

    public int Step => step;

    protected override void Play()
    {
        Look();
        if (HasBall)
            Attack();
        else if (Me.CurrentState is GamePlayerState_Kicking)
            return; // his fingers stay as they are
        else if (Ball.Dribbler is { } carrier && carrier.team == Me.team)
            Wait();
        else
            Defend();
    }

    private void Look()
    {
        past.Enqueue(new Sight(Ball.Transform.Position.Flat(), Ball.Dribbler, Game.players.SelectMany(static side => side).ToDictionary(static man => man, Place)));
        // With Delay 7 eight snapshots stay, and the oldest is from 7 calls ago. Until the queue
        // is full he sees the very first one.
        while (past.Count > habits.Delay + 1)
            past.Dequeue();
        seen = past.Peek();
    }

    private void Wait()
    {
        fingers.Hold(Key.Shift, false);
        fingers.Steer(0, 0);
    }

    private float NearestOpponent(Vector3 to) => Opponents.Where(static man => man.iidd > 0).Min(man => Vector3.Distance(seen.Men[man], to));

    // ---- with the ball

    private void Attack()
    {
        // A kick in progress keeps its direction and length.
        if (fingers.IsPressing(Key.K) || fingers.IsPressing(Key.J) || fingers.IsPressing(Key.L) || fingers.IsPressing(Key.I))
            return;
        if (MayShoot())
        {
            Shoot();
            return;
        }

        if (step < nextThought)
            return;
        // Think 8 gives a pause of 8 to 12 steps, since the bound of Next is exclusive.
        nextThought = step + habits.Think + random.Next(habits.Think / 2 + 1);
        if (Fumbles(habits.Fumble))
        {
            fingers.Press(new[] { Key.J, Key.K, Key.L, Key.I, Key.Space }[random.Next(5)], random.Next(1, 15));
            return;
        }

        var me = Place(Me);
        var toGoal = (Me.goalPoint - me).Normalized();
        var threat = Opponents.Where(man => man.iidd > 0 && Vector3.Dot((seen.Men[man] - me).Normalized(), toGoal) > 0.2f).MinBy(man => Vector3.Distance(seen.Men[man], me));
        // near belongs to the closest man ahead, within about 78 degrees of the way to goal;
        // nearest counts all directions. With PassWhen 6 he looks for a pass if a man ahead is
        // nearer than 6 m, or any man nearer than 3 m.
        float near = threat == null ? 99 : Vector3.Distance(seen.Men[threat], me), nearest = NearestOpponent(me);
        if ((near < habits.PassWhen || nearest < habits.PassWhen / 2) && BestMate(me, toGoal, isUrgent: near < 3) is { } mate)
        {
            fingers.Steer(seen.Men[mate] - me);
            fingers.PressFor(Key.J, Tap);
            LastPass = new AimedPass(mate, step, nearest);
            return;
        }

        Run(me, toGoal, near < habits.Dodge ? threat : null);
    }

    private bool Fumbles(float chance) => chance > 0 && random.NextDouble() < chance;

    private bool MayShoot()
    {
        var way = Me.goalPoint - Place(Me);
        // The error is drawn anew at each call: ShootFrom 17 with Noise 1 gives a limit between 16
        // and 18 m.
        float from = habits.ShootFrom + (habits.Noise > 0 ? Around(habits.Noise) : 0);
        return way.Length() < from && MathF.Abs(way.Z) / MathF.Max(1, MathF.Abs(way.X)) < TooSharp;
    }

    private float Around(float error) => (float)(random.NextDouble() * 2 - 1) * error;

    private void Shoot()
    {
        // AimsWell takes the side away from where he saw the goalkeeper, and counts only together
        // with Aims.
        int corner = !habits.Aims ? 0 : !habits.AimsWell ? random.Next(2) * 2 - 1 : seen.Men[Game.players[Me.otherteam][0]].Z > 0 ? -1 : 1;
        fingers.Steer(0, corner);
        fingers.Hold(Key.Shift, false);
        fingers.PressFor(Key.K, habits.Hold + Around(habits.HoldNoise));
    }

    private void Run(Vector3 me, Vector3 toGoal, GamePlayer? round)
    {
        var way = toGoal;
        if (round != null)
        {
            var side = new Vector3(-toGoal.Z, 0, toGoal.X);
            // A man on one side sends him to the other; 0.6 forward to 1 sideways turns him about
            // 59 degrees off the goal.
            way = (0.6f * toGoal + (Vector3.Dot(seen.Men[round] - me, side) > 0 ? -side : side)).Normalized();
        }

        if (MathF.Abs(me.Z) > 33)
            way.Z = MathF.Sign(-me.Z) * 0.5f;
        fingers.Steer(way);
        fingers.Hold(Key.Shift, Me.staminaMeter > 0.2f);
    }

    /// <summary>The team-mate who stands free, ahead and in an open lane; null if nobody is worth a pass.</summary>
    private GamePlayer? BestMate(Vector3 me, Vector3 toGoal, bool isUrgent)
    {
        GamePlayer? best = null;
        float most = isUrgent ? -6 : 0;
        foreach (var mate in Mates)
        {
            var way = seen.Men[mate] - me;
            float distance = way.Length();
            if (distance is < 8 or > 38)
                continue;
            float lane = Opponents.Min(man => ToLane(seen.Men[man] - me, way));
            // A mate 20 m straight ahead, with 3 m of open lane and his nearest opponent 4 m away,
            // is worth 10 + 12 - 10 + 4 - 2 = 14. A pass needs more than 0, or more than -6 if
            // urgent.
            float worth = Vector3.Dot(way, toGoal) / 2 + 4 * MathF.Min(lane, 5) - 10 + MathF.Min(NearestOpponent(seen.Men[mate]), 8) - distance / 10;
            if (worth > most)
            {
                best = mate;
                most = worth;
            }
        }

        return best;
    }

    /// <summary>
    /// Both vectors start at the passer. The clamp measures men behind him to himself, and men
    /// beyond the receiver to the receiver. The lane must have a length; BestMate's minimum of 8 m
    /// sees to that.
    /// </summary>
    private static float ToLane(Vector3 man, Vector3 lane) =>
        Vector3.Distance(man, lane * Math.Clamp(Vector3.Dot(man, lane) / lane.LengthSquared(), 0, 1));

    // ---- without the ball

    private void Defend()
    {
        if (step < nextThought)
            return;
        nextThought = step + Math.Max(2, habits.Think / 2);
        if (Fumbles(0.6f * habits.Fumble))
            fingers.Press(new[] { Key.J, Key.K, Key.L }[random.Next(3)], random.Next(1, 5));
        if (habits.Switches && step - lastChange > ChangePause && IsBadlyPlaced())
        {
            // He stops here, because the steering below is worked out for the man he is leaving.
            fingers.Press(Key.Q);
            lastChange = step;
            return;
        }

        var me = Place(Me);
        float gap = Vector3.Distance(me, seen.Ball);
        if (seen.Carrier is { } carrier && carrier.team != Me.team && Duels(me, gap))
            return;
        fingers.Steer(Target(me, gap) - me);
        fingers.Hold(Key.Shift, gap > 2.5f);
    }

    /// <summary>How far he is from the ball; a footballer whom the ball has passed counts 6 m more.</summary>
    public static float Cost(GamePlayer man, Vector3 place, Vector3 ball) => Vector3.Distance(place, ball) + ((ball.X - place.X) * man.courtSide < 0 ? 6 : 0);

    private bool IsBadlyPlaced()
    {
        var free = Mates.Where(static mate => mate.CurrentState!.CanBeSwitchTo()).ToList();
        // The margin stops him from changing to and fro between near equals: a cost of 18 gives
        // way to 12, but not to 13. Min would throw on an empty list, hence the count.
        return free.Count > 0 && free.Min(mate => Cost(mate, seen.Men[mate], seen.Ball)) + 5 < Cost(Me, seen.Men[Me], seen.Ball);
    }

    /// <summary>
    /// True if he pressed a tackle; Defend then leaves the steering alone. He must face the ball
    /// within about 45 degrees. Standing tackles come first, and slides need speed and distance
    /// from his own goal, the mirror image of goalPoint.
    /// </summary>
    private bool Duels(Vector3 me, float gap)
    {
        if (Vector3.Dot(Me.facingDirection.Flat().Normalized(), (seen.Ball - me).Normalized()) <= 0.7f)
            return false;
        bool slides = habits.Slides && gap is > 2 and < 4.2f && Vector3.Distance(me, -Me.goalPoint) > 22 && Me.rb.Velocity.Length() > 6;
        if (gap >= habits.StealAt && !slides)
            return false;
        fingers.Press(gap < habits.StealAt ? Key.J : Key.K);
        return true;
    }

    private Vector3 Target(Vector3 me, float gap)
    {
        if (habits.Lead == 0)
            return seen.Ball;
        // A loose ball is led by gap / 14 seconds, at most 1.2: from 7 m away he aims 0.5 s ahead.
        // The velocities are current, not delayed.
        return seen.Carrier is { } carrier
            ? seen.Ball + habits.Lead * carrier.rb.Velocity.Flat() - new Vector3(Ahead * habits.GoalSide, 0, 0)
            : seen.Ball + Math.Clamp(gap / 14, 0, 1.2f) * Ball.rb.Velocity.Flat();
    }
}
