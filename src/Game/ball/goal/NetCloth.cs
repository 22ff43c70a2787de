namespace Sevens.Balls;

/// <summary>
/// A goal net that bulges where the ball hits it; it is only simulated during contact. The nearest node (vertex) follows the
/// ball, rings of nodes around it follow less and less, and the border is fixed. Rows run along local x and are stacked along
/// local z; nodes move along local y. Tuned in "content/Match/tuning.json".
/// </summary>
public class NetCloth : VertHandler, ITriggerListener
{
    public enum CoordinateType { x, y, z, test }

    /// <summary>The world axis along which the net gives way. A "test" net has none and ignores the ball.</summary>
    public CoordinateType coordinateType = CoordinateType.x;

    /// <summary>Metres added to <see cref="radius"/> per unit of squared ball speed: the net bulges earlier for a fast ball.</summary>
    [Tuned] public float radiusVelMultiplier;

    /// <summary>Speed with which a ball is pushed back out, per metre that it has passed through the net.</summary>
    public float expulsionOnTraspassingNode = 1;

    public SceneObject ball = null!;

    /// <summary>Metres that a node may move for each node between it and the border.</summary>
    public float nodeStretch = 0.3f;

    /// <summary>Radius of the ball in metres.</summary>
    [Tuned] public float radius;

    /// <summary>Half the number of rings in the bulge. Their sides get longer for this many rings, then shorter.</summary>
    public int expantionLayerNodes = 5;

    [Tuned] public float brakeForce;

    /// <summary>Friction coefficient: tangential speed lost per m/s that the net removes from the ball.</summary>
    public float friction = 0.5f;

    /// <summary>Smoothing: after a step, this times the step's seconds is the fraction of its distance that a node still has to go.</summary>
    public float nodeInterpolation = 1;

    [Tuned] public float pushSideStr;

    /// <summary>Highest rebound speed out of the net, in m/s.</summary>
    private const float MostRebound = 2;

    // After a hard hit the whole net swells around that place, so that one sees it from the match camera. It is only drawn: the
    // ball feels the nodes alone.

    /// <summary>Metres at the peak, for a ball of <see cref="HardHit"/> m/s.</summary>
    private const float Swell = 2.2f;

    private const float HardHit = 25;

    /// <summary>In m/s; a slower ball does not make the net swell.</summary>
    private const float SoftHit = 5;

    // Seconds from the hit to the peak and to the end.
    private const float SwellPeak = 0.16f;
    private const float SwellEnd = 1;

    /// <summary>Metres around the hit within which most of the swelling is.</summary>
    private const float SwellReach = 3;

    private RigidBody ballRB = null!;
    private bool isEnable;

    /// <summary>The net was fully stretched in the last step.</summary>
    private bool isHeld;

    /// <summary>The side that the ball came from: 1 or -1 along local y.</summary>
    private int side;

    /// <summary>Signed distance from ball to net; the ball is inside when its sign differs from the side's.</summary>
    private float ballNetDist;

    // The last hit: when, where in the net's local space, and how deep the net swells, signed along local y.
    private float hitTime = float.NegativeInfinity;
    private Vector3 hitPlace;
    private float hitDepth;

    // How many ring nodes fell outside the grid, signed by the edge; used to push the ball away from the border.
    private int sideXCounter, sideYCounter;

    private int TotalLayers => 2 * expantionLayerNodes;

    private bool IsSwelling => Time.Now - hitTime < SwellEnd;

    private bool IsInside => ballNetDist * side < 0;

    /// <summary>The world axis of <see cref="coordinateType"/>, pointing the way of the mesh's own y.</summary>
    private Vector3 currentAxis
    {
        get
        {
            var axis = coordinateType switch { CoordinateType.x => Vector3.UnitX, CoordinateType.y => Vector3.UnitY, _ => Vector3.UnitZ };
            return Vector3.Dot(axis, Transform.Up) < 0 ? -axis : axis;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ballRB = ball.Get<RigidBody>()!;
    }

    void ITriggerListener.OnTriggerEnter(Collider other) => OnContact(other);

    void ITriggerListener.OnTriggerStay(Collider other) => OnContact(other);

    private void OnContact(Collider other)
    {
        if (other.Object.Tag == "Ball" && !isEnable && coordinateType != CoordinateType.test)
            Enable();
    }

    public void Enable()
    {
        isEnable = true;
        isHeld = false;
        side = Transform.ToLocal(ball.Transform.Position).Y < 0 ? -1 : 1;
    }

    /// <summary>Releases the ball and flattens the net at once.</summary>
    public void Disable()
    {
        bool swells = hitDepth != 0;
        hitDepth = 0;
        if (isEnable)
            Release();
        else if (swells)
            Flatten();
    }

    private void Release()
    {
        isEnable = false;
        if (ballRB.Velocity.LengthSquared() > 500)
            ballRB.Velocity = Vector3.Normalize(ballRB.Velocity) * 22.3f;
        Flatten();
    }

    protected override void OnPhysicsStep()
    {
        if (!isEnable)
        {
            LetSwellingEnd();
            return;
        }

        RelaxNodes();
        AdjustBall();
        HoldBall();

        // The net goes where the ball will be at the end of the step, or a fast one would be seen behind it.
        var place = NextPlace();
        ballNetDist = place.Y - (radius + ballRB.Velocity.LengthSquared() * radiusVelMultiplier) * side;
        if (IsInside)
        {
            BeginToSwell(place);
            ModifySorround(place);
            PushBall();
        }

        NormalUpdate();

        // Release only a ball that is moving away, because one that is still coming would be slowed.
        if (ballNetDist * side > radius && Vector3.Dot(ballRB.Velocity, currentAxis) * side >= 0)
            Release();
    }

    private void BeginToSwell(Vector3 place)
    {
        float speed = MathF.Abs(Vector3.Dot(ballRB.Velocity, currentAxis));
        if (IsSwelling || speed < SoftHit)
            return;
        hitTime = Time.Now;
        hitPlace = place with { Y = 0 };
        hitDepth = -side * Swell * Math.Min(speed / HardHit, 1);
    }

    /// <summary>Draws the rest of the swelling after the ball has left the net.</summary>
    private void LetSwellingEnd()
    {
        if (hitDepth == 0)
            return;
        if (!IsSwelling)
            hitDepth = 0;
        NormalUpdate();
    }

    // ---- the ball

    /// <summary>The ball's position after this step, in the net's local space.</summary>
    private Vector3 NextPlace() => Transform.ToLocal(ball.Transform.Position + ballRB.Velocity * Time.Delta);

    /// <summary>Metres by which a ball at that local place lies deeper than the net can stretch there.</summary>
    private float Beyond(Vector3 place)
    {
        var (x, y) = NodeAt(place);
        return -place.Y * side - (nodeStretch * MathF.Max(1, NodePositionValue(x, y)) - radius);
    }

    /// <summary>Puts a ball that has passed through the net back onto it.</summary>
    private void AdjustBall()
    {
        float passed = Beyond(Transform.ToLocal(ball.Transform.Position));
        if (passed < radius)
            return;
        var back = currentAxis * side;
        ball.Transform.Position += back * passed;
        ballRB.Velocity += back * (passed * expulsionOnTraspassingNode - Vector3.Dot(ballRB.Velocity, back));
    }

    /// <summary>Stops the ball at the net's stretch limit and applies friction along the net.</summary>
    private void HoldBall()
    {
        var back = currentAxis * side;
        if (isHeld)
            ballRB.Velocity -= back * MathF.Max(0, Vector3.Dot(ballRB.Velocity, back) - MostRebound);

        float beyond = Beyond(NextPlace());
        isHeld = beyond > 0;
        if (!isHeld)
            return;
        float push = beyond / Time.Delta;
        var along = ballRB.Velocity - back * Vector3.Dot(ballRB.Velocity, back);
        ballRB.Velocity += back * push - Vectors.MoveTowards(Vector3.Zero, along, friction * push);
    }

    /// <summary>Pushes the ball out of the net and away from its border.</summary>
    private void PushBall()
    {
        var push = (Transform.Right * sideXCounter + Transform.Forward * sideYCounter) * -pushSideStr;
        if (MathF.Abs(ballNetDist) < radius || Vector3.Dot(ballRB.Velocity, currentAxis) * ballNetDist >= 0)
            push -= currentAxis * (ballNetDist * brakeForce);
        ballRB.Velocity += push * Time.Delta;
    }

    // ---- the nodes

    /// <summary>Fractional column and row of a local position.</summary>
    private (float X, float Y) NodeAt(Vector3 place)
    {
        var first = vertsOriginalPos[0];
        var cell = vertsOriginalPos[matrixX + 1] - first;
        return ((place.X - first.X) / cell.X, (place.Z - first.Z) / cell.Z);
    }

    /// <summary>0 on the border, 1 next to it, and so on.</summary>
    private float NodePositionValue(float x, float y) =>
        MathF.Min(TotalLayers, MathF.Min(MathF.Min(x, matrixX - 1 - x), MathF.Min(y, matrixY - 1 - y)));

    protected override Vector3 DrawnOffset(int vertex)
    {
        if (hitDepth == 0 || !IsSwelling)
            return Vector3.Zero;
        float age = Time.Now - hitTime, rise = age / SwellPeak * MathF.Exp(1 - age / SwellPeak) * (1 - age / SwellEnd);
        float near = MathF.Exp(-Vector3.DistanceSquared(vertsOriginalPos[vertex], hitPlace) / (SwellReach * SwellReach));
        float free = Math.Min(NodePositionValue(vertex % matrixX, vertex / matrixX) / 3, 1);
        return new Vector3(0, hitDepth * rise * near * free, 0);
    }

    private void RelaxNodes()
    {
        for (int i = 0; i < verts.Length; i++)
            verts[i] = Vector3.Lerp(vertsOriginalPos[i], verts[i], Time.Delta * nodeInterpolation);
    }

    /// <summary>Displaces the node nearest to the ball, up to its stretch limit, and the rings around it.</summary>
    private void ModifySorround(Vector3 place)
    {
        var (column, row) = NodeAt(place);
        int x = Math.Clamp((int)MathF.Round(column), 0, matrixX - 1), y = Math.Clamp((int)MathF.Round(row), 0, matrixY - 1);
        ballNetDist = UpdateNode(x, y, ballNetDist, layer: 0);
        sideXCounter = sideYCounter = 0;
        for (int ring = 1; ring < TotalLayers; ring++)
        {
            int half = Math.Min(ring, TotalLayers - ring);
            for (int i = -half; i <= half; i++)
            {
                Visit(x + i, y - ring, ring);
                Visit(x + i, y + ring, ring);
            }

            for (int i = 1 - half; i < half; i++)
            {
                Visit(x - ring, y + i, ring);
                Visit(x + ring, y + i, ring);
            }
        }
    }

    private void Visit(int x, int y, int ring)
    {
        if (x < 0 || x >= matrixX)
            sideXCounter += Math.Sign(x);
        else if (y < 0 || y >= matrixY)
            sideYCounter += Math.Sign(y);
        else
            UpdateNode(x, y, ballNetDist, ring);
    }

    /// <summary>Moves a node towards where the ball pushes it.</summary>
    /// <param name="layer">Its ring around the node that the ball touches.</param>
    /// <returns>Its displacement in metres.</returns>
    private float UpdateNode(int x, int y, float distance, int layer)
    {
        float freedom = NodePositionValue(x, y);
        if (freedom <= 0)
            return distance;
        int node = x + y * matrixX;
        float share = (float)(TotalLayers - layer) / TotalLayers;
        float depth = MathF.Max(share * distance * side, -share * nodeStretch * freedom) * side;
        var target = vertsOriginalPos[node] + new Vector3(0, depth, 0);
        verts[node] = Vector3.Lerp(target, verts[node], nodeInterpolation * Time.Delta);
        return depth;
    }
}
