namespace Sevens.Presentation;

/// <summary>
/// Stops the match for whoever has a reason to, and lets it go on when the last reason is gone. It puts everybody's state to sleep,
/// wakes only those, and keeps asleep whoever is given something new to do in the meantime.
/// </summary>
[CallOrder(-1000)] // before a state that was entered while the match stands still gets its first frame
public sealed class MatchFreeze : Component
{
    [Flags]
    public enum Reason
    {
        Pause = 1,
        Controller = 2,

        /// <summary>Something lies over the window.</summary>
        Overlay = 4,

        /// <summary>Time runs, for the replay moves everybody.</summary>
        Replay = 8,

        /// <summary>Time runs, for the next scene needs it.</summary>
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

    /// <summary>Nobody plays here any more, whatever held him up.</summary>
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

    // A delayed call may have started the next phase in this very frame.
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

    // Whoever has left his state meanwhile has another one, which lies in the set as well.
    private void WakeUp(State? state)
    {
        if (state != null && asleep.Contains(state))
            state.Enabled = true;
    }
}
