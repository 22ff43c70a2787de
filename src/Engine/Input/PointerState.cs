/*
 * Collects pointer events as they arrive and turns them into one snapshot per frame. The event
 * methods edit the pending fingers and the wheel sum, while Position changes at once. BeginFrame
 * then publishes Touches and Wheel, which stay as they are until its next call. The mouse takes
 * the same path as a finger, under the id Touch.Mouse.
 */
using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>Buffers mouse and touch events between frames. A tap shorter than a frame begins in one frame and ends in the next.</summary>
internal sealed class PointerState
{
    private readonly List<Finger> fingers = [];
    private readonly List<Touch> touches = [];
    private float turned;

    public Vector2 Position { get; private set; }
    public float Wheel { get; private set; }
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    public void MouseMove(Vector2 at)
    {
        Position = at;
        Move(Touch.Mouse, at);
    }

    public void MouseDown() => Down(Touch.Mouse, Position);

    public void MouseUp() => Up(Touch.Mouse, cancelled: false);

    public void Turn(float clicks) => turned += clicks;

    public void Down(long id, Vector2 at)
    {
        Position = at;
        fingers.Add(new Finger { Id = id, Position = at });
    }

    public void Move(long id, Vector2 at)
    {
        if (Find(id) is not { } finger)
            return;
        Position = at;
        finger.Position = at;
    }

    public void Up(long id, bool cancelled)
    {
        if (Find(id) is { } finger)
            finger.End = cancelled ? TouchPhase.Cancelled : TouchPhase.Ended;
    }

    public void BeginFrame()
    {
        Wheel = turned;
        turned = 0;
        touches.Clear();
        foreach (var finger in fingers)
        {
            var phase = finger.HasBegun ? finger.End ?? TouchPhase.Held : TouchPhase.Began;
            touches.Add(new Touch(finger.Id, finger.Position, phase));
            // Worked out before HasBegun is set: a tap pressed and released between two frames
            // reports Began now and its end in the next frame. In the other order it would be
            // removed with its end unreported.
            finger.IsOver = finger.HasBegun && finger.End != null;
            finger.HasBegun = true;
        }

        fingers.RemoveAll(static finger => finger.IsOver);
    }

    /// <summary>
    /// Skips ended fingers, so an id pressed again before its old touch is removed moves and ends
    /// the new entry.
    /// </summary>
    private Finger? Find(long id)
    {
        foreach (var finger in fingers)
        {
            if (finger.Id == id && finger.End == null)
                return finger;
        }

        return null;
    }

    private sealed class Finger
    {
        public long Id;
        public Vector2 Position;
        public TouchPhase? End;
        public bool HasBegun;
        public bool IsOver;
    }
}
