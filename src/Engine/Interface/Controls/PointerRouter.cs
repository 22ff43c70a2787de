/*
 * Run first handles hovering and the wheel, then each touch. A touch that begins on something gets
 * a Capture, which holds the control, listener and scroll view found there; later phases go to
 * that capture by touch id, wherever the pointer is. A touch without a capture is ignored until it
 * begins anew. A control is clicked only on release over it, and a drag that turns into scrolling
 * gives the control up for good.
 */
namespace Sevens.Engine;

/// <summary>Dispatches mouse and touch events to controls, scroll views and pointer listeners.</summary>
internal sealed class PointerRouter
{
    private const float UnitsBeforeScrolling = 14; // drag threshold in canvas units; a finger never holds quite still

    private const float DoubleClick = 0.4f; // most real seconds between its clicks: operating systems allow 0.5 from press to press

    private readonly List<Capture> captures = [];
    private Vector2 mouse;

    private Selectable? lastClicked;
    private Vector2 lastClick;
    /// <summary>
    /// Starts this far back so that a click at time 0 is not taken for the second of a pair: 0 +
    /// 0.4 is not below 0.4.
    /// </summary>
    private float lastClickTime = -DoubleClick;

    /// <summary>
    /// The control under the mouse, only in frames in which the mouse moved or was pressed: a scroll may have brought another one under it.
    /// </summary>
    public Selectable? Hovered { get; private set; }

    /// <summary>The control that was clicked or tapped in this frame.</summary>
    public Selectable? Clicked { get; private set; }

    public void Run()
    {
        Clicked = null;
        Hover();
        foreach (var touch in Pointer.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Begin(touch);
            else if (captures.Find(capture => capture.Id == touch.Id) is { } capture)
                Continue(capture, touch);
        }
    }

    private void Hover()
    {
        Hovered = null;
        // A resting mouse must not take the focus back from the keyboard or gamepad, so only
        // movement counts.
        if (Pointer.Position != mouse)
        {
            mouse = Pointer.Position;
            Hovered = HitTest.At(mouse)?.GetAbove<Selectable>() is { IsUsable: true } found ? found : null;
            if (Hovered != null && Focus.OwnNavigation)
                Focus.Current = Hovered;
        }

        if (Pointer.Wheel != 0)
            HitTest.At(mouse)?.GetAbove<ScrollView>()?.Turn(Pointer.Wheel);
    }

    private void Begin(Touch touch)
    {
        // Ids can come back; an old capture left under this id would otherwise be found first by
        // Run.
        captures.RemoveAll(capture => capture.Id == touch.Id);
        if (Game.Current.Interface.Debug.Covers(touch.Position) || HitTest.At(touch.Position) is not { } hit || IsStrayDoubleClick(hit, touch.Position))
            return;
        var capture = new Capture(touch, hit.GetAbove<Selectable>(), hit.GetAbove<IPointerListener>(), hit.GetAbove<ScrollView>());
        captures.Add(capture);
        if (capture.Control is { IsUsable: true } control)
        {
            control.IsPressed = true;
            Hovered = control;
            if (Focus.OwnNavigation)
                Focus.Current = control;
            control.PointerDown(touch.Position);
        }
        else
        {
            // An unusable control is not pressed, but the listener and scroll view stay captured,
            // so a list can be dragged by a disabled button.
            capture.Control = null;
        }

        capture.Notify(static (listener, touch) => listener.OnPointerDown(touch), touch);
    }

    /// <summary>The second click of a double click must not act on what has just appeared under the mouse.</summary>
    private bool IsStrayDoubleClick(SceneObject hit, Vector2 pixel) =>
        Time.RealNow - lastClickTime < DoubleClick && Vector2.Distance(pixel, lastClick) < UnitsBeforeScrolling && hit.GetAbove<Selectable>() != lastClicked;

    private void Continue(Capture capture, Touch touch)
    {
        var moved = touch.Position - capture.Last;
        capture.Last = touch.Position;
        if (!capture.Control.Exists())
            capture.Control = null;
        bool isOver = touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;

        // Once Scrolls is set, the distance is no longer tested, so dragging back to the start
        // does not end the scrolling.
        if (capture.Scroller.Exists() && (capture.Scrolls || capture.WantsToScroll(touch.Position)))
            Scroll(capture, moved);
        else if (capture.Control != null)
            Press(capture.Control, touch, isOver);

        // The listener is told even while the list scrolls; scrolling drops only the control.
        capture.Notify(isOver ? static (listener, touch) => listener.OnPointerUp(touch) : static (listener, touch) => listener.OnPointerHeld(touch), touch);
        if (isOver)
            captures.Remove(capture);
    }

    // Scrolling cancels the press on the button under the finger.
    private static void Scroll(Capture capture, Vector2 moved)
    {
        if (capture.Control != null)
            capture.Control.IsPressed = false;
        capture.Control = null;
        capture.Scrolls = true;
        // Pixels become canvas units: at scale 2, a move of 10 pixels drags by 5. Only this
        // frame's move counts, so the way to the threshold is not made up.
        capture.Scroller!.Drag(moved / capture.Scroller.Transform.Scale.X);
    }

    private void Press(Selectable control, Touch touch, bool isOver)
    {
        // Tested anew each frame: sliding off releases the control, sliding back presses it again.
        control.IsPressed = control.IsUsable && HitTest.At(touch.Position)?.GetAbove<Selectable>() == control;
        control.PointerMoved(touch.Position);
        if (!isOver)
            return;
        // A cancelled touch ends the press without a click.
        bool clicks = control.IsPressed && touch.Phase == TouchPhase.Ended;
        control.IsPressed = false;
        if (!clicks)
            return;
        Clicked = control;
        lastClicked = control;
        lastClick = touch.Position;
        lastClickTime = Time.RealNow;
        control.Click();
    }

    private sealed class Capture(Touch touch, Selectable? control, IPointerListener? listener, ScrollView? scroller)
    {
        public long Id => touch.Id;
        public Vector2 Last { get; set; } = touch.Position;
        public Selectable? Control { get; set; } = control;
        public ScrollView? Scroller => scroller;
        public bool Scrolls { get; set; }

        public bool WantsToScroll(Vector2 at)
        {
            if (Control is { KeepsPointer: true })
                return false;
            // Measured from where the touch began, not from the last frame, so a slow drag also
            // reaches the threshold. Only axes that the view scrolls count.
            var way = Vector2.Abs(at - touch.Position) / scroller!.Transform.Scale.X;
            return scroller.Vertical && way.Y > UnitsBeforeScrolling || scroller.Horizontal && way.X > UnitsBeforeScrolling;
        }

        public void Notify(Action<IPointerListener, Touch> call, Touch news)
        {
            if (listener is not Component { IsRunning: true })
                return;
            // An exception that got out would skip the remaining touches and, on release, the
            // removal of the capture.
            try
            {
                call(listener, news);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, listener);
            }
        }
    }
}
