namespace Sevens.DevTools;

// Components with one operation each, for the buttons of the QA panel and of a match.

/// <summary>Acts as if a push message had arrived.</summary>
public sealed class DebugPopUpButton : Component
{
    public void DebugMessage() => TavrelBack.Instance.OnMessageReceived(sender: null, message: null);
}

/// <summary>Adds experience points.</summary>
public sealed class DeleteMe : Component
{
    /// <summary>If null, the first one that is shown.</summary>
    public ExperienceBarHandler? barHandler;

    public void OnClick(int xp) => (barHandler ?? Scenes.Find<ExperienceBarHandler>())?.AddXP(xp);
}

/// <summary>Raises an error that nobody handles, to try the crash journal. The engine logs it and goes on.</summary>
public sealed class ForceCrash : Component
{
    public void OnClick() => Raise();

    internal static void Raise() => throw new NullReferenceException("A crash button was pressed.");
}

/// <summary>Scores a goal, with everything that a real one does. Not before the teams have been introduced: their picture would never leave.</summary>
public sealed class AddGoal : Component
{
    public bool right;

    public void OnClick()
    {
        var match = SimpleGameManager.Instance;
        if (match.CurrentState is not (GameManagerState_Delay or GameManagerState_Intro))
            match.OnGoal(right);
    }
}

/// <summary>Puts the match clock beyond the end of the running half.</summary>
public sealed class EndTime : Component
{
    private const float ClockSeconds = 3000;

    public void OnClick() => SimpleGameManager.Instance.gameTime += ClockSeconds;
}
