namespace Sevens.Players;

/// <summary>Sprints into support of the carrier, before the goal on the far side of the ball, around opponents on his way.</summary>
public class GamePlayerState_HelpAtack : GamePlayerState
{
    // Squared distances at which he has arrived, for sides with a person and without.
    public float xPointArriveDistanceHuman = 20;
    public float xPointArriveDistanceIA = 20;

    /// <summary>From the goal he attacks.</summary>
    public float ballPosetionOffset = 10;

    /// <summary>From the ball, across the pitch.</summary>
    public float zDistToBall = 20;

    // He dodges for some seconds, then runs straight: fixed and random part of each.
    public float dodgeTimeOffset = 3;
    public float dodgeTimeOffsetRandom = 3;
    public float noDodgeTimeOffset = 3;
    public float noDodgeTimeOffsetRandom = 3;

    /// <summary>Squared: opponents so near are dodged.</summary>
    public float dodgeDistSqr = 112;

    public string[] forwardAnimations = [];

    protected Vector3 directionVector = Vector3.UnitX;
    protected float xPointArriveDistance = 20;
    protected Func<Vector3> onDodge = StandStill;
    protected float dodgeCounter;
    protected float tickCounter;
    protected readonly List<GamePlayer> enemyList = [];

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    protected virtual Vector3 GetWayPointDirection() => Vector3.Zero;

    protected float GetZHelpPosition() => 0;

    protected Vector3 DodgeDefenders() => Vector3.Zero;

    protected Vector3 NonDodge() => Vector3.Zero;
}
