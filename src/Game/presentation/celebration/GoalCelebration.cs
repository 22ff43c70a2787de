namespace Sevens.Presentation;

/// <summary>
/// What the goal camera sees beside the scorer's dance: he laughs, two team-mates run to him, and nobody else stands in the way. After an
/// own goal he stands alone and despairs.
/// All this is only drawn. In the match everybody stays where he is, so that it goes on the same, seen or not.
/// </summary>
public sealed class GoalCelebration : Component
{
    private const int LaughingFace = 10;

    /// <summary>The face that everybody has in a match.</summary>
    private const int UsualFace = 0;

    /// <summary>In m/s; a little faster than a scorer who runs to the crowd.</summary>
    private const float RunningSpeed = 11;

    /// <summary>Metres from his place at which a team-mate stops running.</summary>
    private const float Arrived = 0.2f;

    // Where they appear and where they end, in metres from the scorer, and what they do there. x points to the goal, z away from
    // the camera.
    private static readonly (Vector3 From, Vector3 To, string Cheer)[] ways =
    [
        (new(-5.5f, 0, 4.5f), new(-1.6f, 0, 0.5f), "Waving 0"),
        (new(5, 0, 6.5f), new(1.8f, 0, 0.9f), "cheer run 2"),
    ];

    // Nobody else is drawn around the scorer or between him and the camera, but behind them. In metres from him.
    private const float FreeAside = 7;
    private const float FreeInFront = 10;
    private const float FreeBehind = 5;

    /// <summary>Metres between two team-mates on the same side of the scorer.</summary>
    private const float Gap = 1.7f;

    /// <summary>Metres before the goal line from which everybody celebrates. Nearer to it, the camera would stand behind the net.</summary>
    private const float BeforeTheNet = 4.5f;

    private readonly List<Friend> friends = [];
    private readonly List<Bystander> others = [];
    private GamePlayer? scorer;

    /// <summary>Where the cut to the goal camera found the scorer.</summary>
    private Vector3 spot;

    private bool despairs;
    private float despairedFor;

    /// <summary>The x of the right goal's line, in metres.</summary>
    private float goalLine;

    protected override void OnFirstFrame() => goalLine = PitchPlan.Read().goal.line;

    /// <summary>Metres along x from the scorer's place to where he is drawn.</summary>
    public Vector3 Shift { get; private set; }

    private Vector3 Middle => scorer!.Transform.Position + Shift;

    /// <param name="isOwnGoal">The beaten goalkeeper has a reaction of his own, also after an own goal.</param>
    public void Begin(GamePlayer goalMaker, bool isOwnGoal)
    {
        scorer = goalMaker;
        spot = goalMaker.Transform.Position;
        float farthest = goalLine - BeforeTheNet;
        Shift = new Vector3(Math.Clamp(spot.X, -farthest, farthest) - spot.X, 0, 0);
        spot += Shift;
        despairs = isOwnGoal && goalMaker.iidd != 0;
        despairedFor = 0;
        if (despairs)
            Despair(goalMaker); // already in the first picture
        if (!isOwnGoal)
            CallFriends();
        others.AddRange(goalMaker.manager.players.SelectMany(side => side)
            .Where(player => player != scorer && !friends.Exists(friend => friend.Player == player)).Select(player => new Bystander(player)));
        if (goalMaker.manager.referee is { } referee)
            others.Add(new Bystander(referee));
    }

    private void CallFriends()
    {
        var nearest = scorer!.manager.players[scorer.team].Where(player => player != scorer && player.iidd != 0)
            .OrderBy(player => Vector3.DistanceSquared(player.Transform.Position, scorer.Transform.Position));
        foreach (var (player, way) in nearest.Zip(ways))
        {
            player.animator.FadeTo("cheer run 0");
            friends.Add(new Friend(player, Beside(way.From), way.To, way.Cheer));
        }

        ShowFaces(LaughingFace);
    }

    public void End()
    {
        if (scorer == null)
            return;
        ShowFaces(UsualFace);
        scorer.modelTransform.DrawnPose = null;
        scorer.animator.DrawnState = null;
        foreach (var friend in friends)
            friend.Player.modelTransform.DrawnPose = null;
        foreach (var other in others)
            other.Model.DrawnPose = null;
        friends.Clear();
        others.Clear();
        scorer = null;
    }

    protected override void OnLateFrame()
    {
        if (scorer != null && despairs)
            Despair(scorer);
        else if (scorer != null && Shift != Vector3.Zero)
            scorer.modelTransform.DrawnPose = (scorer.modelTransform.LocalPosition + Shift, scorer.modelTransform.LocalRotation);
        foreach (var friend in friends)
            Run(friend);
        foreach (var other in others)
            MakeWay(other);
    }

    // In the match he walks on.
    private void Despair(GamePlayer player)
    {
        despairedFor += Time.Delta;
        player.animator.DrawnState = ("Disappointed", despairedFor);
        player.modelTransform.DrawnPose = (spot - player.Transform.Position + player.modelTransform.LocalPosition, Vectors.LookRotation(-Vector3.UnitZ));
    }

    /// <summary>Share of a turn in this frame, so that nobody turns at once.</summary>
    private static float Turning => Math.Min(10 * Time.Delta, 1);

    private void Run(Friend friend)
    {
        var goal = Beside(friend.Place);
        var way = goal - friend.At;
        bool runs = way.Length() > Arrived;
        friend.At = Vectors.MoveTowards(friend.At, goal, RunningSpeed * Time.Delta);
        if (friend.Runs && !runs)
            friend.Player.animator.FadeTo(friend.Cheer, 0.1f);
        friend.Runs &= runs;
        var look = friend.Runs ? way : -Vector3.UnitZ;
        friend.Turned = Quaternion.Slerp(friend.Turned, Vectors.LookRotation(look), Turning);
        var root = friend.Player.Transform;
        friend.Player.modelTransform.DrawnPose = (friend.At - root.Position + friend.Player.modelTransform.LocalPosition, friend.Turned);
    }

    // Who has made way once stays behind: back to the front he would fly past the camera.
    private void MakeWay(Bystander other)
    {
        var model = other.Model;
        var away = model.Parent!.Position - Middle;
        float aside = Math.Clamp((MathF.Abs(away.X) - FreeAside) / FreeAside, 0, 1);
        float inTheWay = float.Lerp(FreeBehind, -FreeInFront, aside) - away.Z;
        other.Shift = MathF.Max(other.Shift, inTheWay * 1.3f);
        other.Turned = Quaternion.Slerp(other.Turned, model.LocalRotation, Turning);
        model.DrawnPose = other.Shift > 0 ? (model.LocalPosition + other.Shift * Vector3.UnitZ, other.Turned) : null;
    }

    // Whoever would stand behind the goal line comes to the scorer's other side, beyond the other team-mate.
    private Vector3 Beside(Vector3 place)
    {
        float across = scorer!.team == 0 ? place.X : -place.X;
        if (MathF.Abs(spot.X + across) > goalLine)
            across = -across - MathF.CopySign(Gap, across);
        return Middle + place with { X = across };
    }

    private void ShowFaces(int face)
    {
        scorer!.Object.GetBelow<skinner>()!.activateCara(face);
        foreach (var friend in friends)
            friend.Player.Object.GetBelow<skinner>()!.activateCara(face);
    }

    /// <summary>Somebody who does not celebrate.</summary>
    private sealed class Bystander(Human man)
    {
        public Transform Model => man.modelTransform;

        /// <summary>Metres by which he is drawn further from the camera than he stands.</summary>
        public float Shift;

        public Quaternion Turned = man.modelTransform.LocalRotation;
    }

    private sealed class Friend(GamePlayer player, Vector3 at, Vector3 place, string cheer)
    {
        public GamePlayer Player => player;

        /// <summary>His place beside the scorer, as in <see cref="ways"/>.</summary>
        public Vector3 Place => place;

        public string Cheer => cheer;

        public Vector3 At = at;
        public Quaternion Turned = Vectors.LookRotation(-Vector3.UnitZ);
        public bool Runs = true;
    }
}
