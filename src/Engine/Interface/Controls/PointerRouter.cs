namespace Sevens.Engine;

/// <summary>Dispatches mouse and touch events to controls, scroll views and pointer listeners.</summary>
internal sealed class PointerRouter
{
    private const float UnitsBeforeScrolling = 14; // drag threshold in canvas units; a finger never holds quite still

    private readonly List<Grip> grips = [];
    private Vector2 mouse;

    /// <summary>The control under the mouse, only in frames in which the mouse moved.</summary>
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
            else if (grips.Find(grip => grip.Id == touch.Id) is { } grip)
                Continue(grip, touch);
        }
    }

    private void Hover()
    {
        Hovered = null;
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
        grips.RemoveAll(grip => grip.Id == touch.Id);
        if (Game.Current.Interface.Debug.Covers(touch.Position) || HitTest.At(touch.Position) is not { } hit)
            return;
        var grip = new Grip(touch, hit.GetAbove<Selectable>(), hit.GetAbove<IPointerListener>(), hit.GetAbove<ScrollView>());
        grips.Add(grip);
        if (grip.Control is { IsUsable: true } control)
        {
            control.IsPressed = true;
            if (Focus.OwnNavigation)
                Focus.Current = control;
            control.PointerDown(touch.Position);
        }
        else
        {
            grip.Control = null;
        }

        grip.Tell(static (listener, touch) => listener.OnPointerDown(touch), touch);
    }

    private void Continue(Grip grip, Touch touch)
    {
        var moved = touch.Position - grip.Last;
        grip.Last = touch.Position;
        if (!grip.Control.Exists())
            grip.Control = null;
        bool isOver = touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;

        if (grip.Scroller.Exists() && (grip.Scrolls || grip.WantsToScroll(touch.Position)))
            Scroll(grip, moved);
        else if (grip.Control != null)
            Press(grip.Control, touch, isOver);

        grip.Tell(isOver ? static (listener, touch) => listener.OnPointerUp(touch) : static (listener, touch) => listener.OnPointerHeld(touch), touch);
        if (isOver)
            grips.Remove(grip);
    }

    // Scrolling cancels the press on the button under the finger.
    private static void Scroll(Grip grip, Vector2 moved)
    {
        if (grip.Control != null)
            grip.Control.IsPressed = false;
        grip.Control = null;
        grip.Scrolls = true;
        grip.Scroller!.Drag(moved / grip.Scroller.Transform.Scale.X);
    }

    private void Press(Selectable control, Touch touch, bool isOver)
    {
        control.IsPressed = control.IsUsable && HitTest.At(touch.Position)?.GetAbove<Selectable>() == control;
        control.PointerMoved(touch.Position);
        if (!isOver)
            return;
        bool clicks = control.IsPressed && touch.Phase == TouchPhase.Ended;
        control.IsPressed = false;
        if (clicks)
            (Clicked = control).Click();
    }

    private sealed class Grip(Touch touch, Selectable? control, IPointerListener? listener, ScrollView? scroller)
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
            var way = Vector2.Abs(at - touch.Position) / scroller!.Transform.Scale.X;
            return scroller.Vertical && way.Y > UnitsBeforeScrolling || scroller.Horizontal && way.X > UnitsBeforeScrolling;
        }

        public void Tell(Action<IPointerListener, Touch> call, Touch news)
        {
            if (listener is not Component { IsRunning: true })
                return;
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
