using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// Buttons that are asked once a frame and once a physics step. Frames and steps do not keep the same time,
/// so each sees every press and, later, its release, however short the press was: no kick gets lost or comes twice.
/// </summary>
internal sealed class ButtonSet(int count)
{
    private readonly Button[] inFrames = new Button[count];
    private readonly Button[] inSteps = new Button[count];
    private readonly List<int> busy = new(count); // all others are up and cost nothing

    private Button[] Buttons => Game.Current.Clock.InStep ? inSteps : inFrames;

    public bool IsQuiet => busy.Count == 0;
    public ReadOnlySpan<int> Busy => CollectionsMarshal.AsSpan(busy);

    public bool Held(int button) => Buttons[button].Held;

    public bool Pressed(int button) => Buttons[button].Pressed;

    public bool Released(int button) => Buttons[button].Released;

    public bool AnyHeld(int upTo = int.MaxValue)
    {
        foreach (int button in busy)
        {
            if (button <= upTo && Held(button))
                return true;
        }

        return false;
    }

    public bool AnyPressed(int upTo = int.MaxValue)
    {
        foreach (int button in busy)
        {
            if (button <= upTo && Pressed(button))
                return true;
        }

        return false;
    }

    public void Set(int button, bool down)
    {
        if (inFrames[button].Set(down) && !busy.Contains(button))
            busy.Add(button);
    }

    public void Clear()
    {
        foreach (int button in busy)
            Forget(button);
        busy.Clear();
    }

    /// <summary>Lets go of a button without a release that anybody could see.</summary>
    public void Forget(int button) => inFrames[button] = inSteps[button] = default;

    public void BeginFrame()
    {
        for (int i = busy.Count - 1; i >= 0; i--)
        {
            int button = busy[i];
            inFrames[button].Advance();
            inSteps[button].Set(inFrames[button].Held);
            if (inFrames[button].IsAtRest && inSteps[button].IsAtRest)
                busy.RemoveAt(i);
        }
    }

    public void BeginStep()
    {
        foreach (int button in busy)
            inSteps[button].Advance();
    }

    /// <summary>What was pressed while game time stood still must not become a kick when play goes on.</summary>
    public void SkipSteps()
    {
        foreach (int button in busy)
            inSteps[button].Follow(inFrames[button].Held);
    }

    private struct Button
    {
        private bool down;
        private bool wentDown;
        private bool wentUp;

        public bool Held { get; private set; }
        public bool Pressed { get; private set; }
        public bool Released { get; private set; }

        public readonly bool IsAtRest => !(down || wentDown || wentUp || Held || Released);

        public bool Set(bool isDown)
        {
            if (down == isDown)
                return false;
            down = isDown;
            wentDown |= isDown;
            wentUp |= !isDown;
            return true;
        }

        // One change at a time: a press and its release between two looks are told one after the other.
        public void Advance()
        {
            bool was = Held;
            Held = was ? down && !wentUp : down || wentDown;
            Pressed = Held && !was;
            Released = was && !Held;
            if (Pressed)
                wentDown = false;
            if (Released)
                wentUp = false;
        }

        public void Follow(bool held) => this = new Button { down = held, Held = held };
    }
}
