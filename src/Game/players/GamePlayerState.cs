namespace Sevens.Players;

/// <summary>
/// What a footballer is doing. From its first entry on a state knows him; before that it may not be his yet,
/// because a state set is made first and given to him afterwards.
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

    /// <summary>One of his colliders, or the ball, has touched something.</summary>
    public virtual void OnPlayerTriggerEnter(Collider other) { }

    /// <summary>Whether the "change" button or the team AI may take him out of this state.</summary>
    public virtual bool CanBeSwitchTo() => true;

    /// <summary>The whistle has gone and the ball is dead: states that would still take, catch or kick it give that up here.</summary>
    public virtual void OnPlayStopped() { }

    /// <summary>Somebody has joined or left a side during the match: states that chose between person and computer on entry choose again.</summary>
    public virtual void OnControlChanged() { }

    /// <summary>His team's speed power-up begins or ends.</summary>
    public virtual void OnPowerUpSpeed(bool active) { }

    /// <summary>Tells the HUD each new second of a countdown, for sides with a person.</summary>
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
