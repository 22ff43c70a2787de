namespace Sevens.Players;

/// <summary>
/// Base class of a footballer's states. <c>player</c> is null until the first <c>Enter</c>, because a state set is
/// created before it is attached to him.
/// </summary>
public abstract class GamePlayerState : State
{
    /// <summary>Move function for standing still.</summary>
    protected static readonly Func<Vector3> StandStill = static () => Vector3.Zero;

    protected GamePlayer player = null!;

    private int lastTime = -1;

    protected Ball ball => player.manager.ball;

    public override void Enter(FSMData? data)
    {
        player ??= Object.GetAbove<GamePlayer>()!;
        base.Enter(data);
    }

    /// <summary>Trigger callback: one of his colliders has touched something, or the ball has touched him.</summary>
    public virtual void OnPlayerTriggerEnter(Collider other) { }

    /// <summary>Whether the "change" button or the team AI may take him out of this state.</summary>
    public virtual bool CanBeSwitchTo() => true;

    /// <summary>
    /// Called when play stops. A state that would still receive, catch or kick the ball must cancel that here.
    /// </summary>
    public virtual void OnPlayStopped() { }

    /// <summary>
    /// Called when a human joins or leaves a side, so that a state that chose between human and AI on entry can choose
    /// again.
    /// </summary>
    public virtual void OnControlChanged() { }

    /// <summary>His team's speed power-up begins or ends.</summary>
    public virtual void OnPowerUpSpeed(bool active) { }

    /// <summary>Sends each new second of a countdown to the HUD, if a human plays on his side.</summary>
    protected void CheckTimerUI(float currentTime)
    {
        int second = (int)MathF.Floor(currentTime);
        if (second == lastTime)
            return;
        lastTime = second;
        if (!player.manager.IsTeamIA(player.team))
            EventManager.TriggerEvent(GameEvents.Time, player, second);
    }
}
