using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// Button states, tracked separately for frames and for physics steps, which run at different rates. Each side sees every press
/// and then its release exactly once, however short the press, so no kick is lost or doubled.
/// </summary>
internal sealed class ButtonSet(int count)
{
    private readonly Button[] inFrames = new Button[count];
    private readonly Button[] inSteps = new Button[count];
    private readonly List<int> busy = new(count); // buttons that are not idle; only these are updated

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

    /// <summary>Resets a button without reporting a release.</summary>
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

    /// <summary>Drops presses made while the game was paused, so that they do not become kicks when it resumes.</summary>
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

        // One edge per update: a press and release between two updates are reported in consecutive ones.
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
