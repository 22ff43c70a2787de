namespace Sevens.Presentation;

/// <summary>
/// Freezes the match while any reason to do so is set. It disables the current states of match, ball and footballers,
/// including states entered during the freeze, and enables them again afterwards.
/// </summary>
[CallOrder(-1000)] // disable a state entered during the freeze before it gets a frame
public sealed class MatchFreeze : Component
{
    [Flags]
    public enum Reason
    {
        Pause = 1,
        Controller = 2,

        /// <summary>Another window has the input focus.</summary>
        Overlay = 4,

        /// <summary>Time keeps running, because the replay moves everybody.</summary>
        Replay = 8,

        /// <summary>Time keeps running, because the scene transition needs it.</summary>
        Leaving = 16,
    }

    private const Reason TimeRuns = Reason.Replay | Reason.Leaving;

    private readonly HashSet<State> asleep = [];
    private Reason reasons;

    public bool StandsStill => (reasons & ~TimeRuns) != 0;

    private static SimpleGameManager Game => SimpleGameManager.Instance;

    public bool Has(Reason reason) => (reasons & reason) != 0;

    public void Stop(Reason reason)
    {
        reasons |= reason;
        PutToSleep();
    }

    public void GoOn(Reason reason)
    {
        if (!Has(reason))
            return;
        bool stoodStill = StandsStill;
        reasons &= ~reason;
        if (stoodStill && !StandsStill)
        {
            Time.Scale = Game.initialTimeScale;
            Controls.LetGo();
        }

        if (reasons == 0)
            WakeUp();
    }

    /// <summary>Freezes the match for good, but lets time run for the scene transition.</summary>
    public void Leave()
    {
        Stop(Reason.Leaving);
        GoOn(reasons & ~TimeRuns);
    }

    protected override void OnFrame()
    {
        if (reasons != 0)
            PutToSleep();
    }

    // Check again: a delayed call may have started a new phase in this frame.
    protected override void OnLateFrame() => OnFrame();

    private void PutToSleep()
    {
        if (StandsStill)
            Time.Scale = 0;
        PutToSleep(Game.CurrentState);
        PutToSleep(Game.ball.CurrentState);
        foreach (var side in Game.players)
        {
            foreach (var player in side)
            {
                if (player.Exists())
                    PutToSleep(player.CurrentState);
            }
        }
    }

    private void PutToSleep(State? state)
    {
        if (state is not { Enabled: true })
            return;
        state.Enabled = false;
        asleep.Add(state);
    }

    private void WakeUp()
    {
        WakeUp(Game.CurrentState);
        WakeUp(Game.ball.CurrentState);
        foreach (var side in Game.players)
        {
            foreach (var player in side)
            {
                if (player.Exists())
                    WakeUp(player.CurrentState);
            }
        }

        asleep.Clear();
    }

    // Enables a current state only if the freeze disabled it.
    private void WakeUp(State? state)
    {
        if (state != null && asleep.Contains(state))
            state.Enabled = true;
    }
}
