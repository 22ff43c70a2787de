namespace Sevens.PlayerStates;

/// <summary>Slides for the ball. The ball first is fair; the man first may be a foul.</summary>
public class GamePlayerState_SlideTackling : GamePlayerState
{
    /// <summary>Added to the speed he has.</summary>
    public float speed = 2;

    /// <summary>Added while the tackle power-up runs.</summary>
    public float plusSpeed = 5;

    /// <summary>What is left of the speed after each tick.</summary>
    public float brakeMultiplier = 0.96f;

    public float tick = 0.1f;
    public float brakeOnHit = 0.5f;

    protected float extraSpeed;
    protected float timeToStartColliding;
    protected bool touchTheBall;
    protected Vector3 direction;
    protected float totalSpeed;
    protected float timeCounter;

    /// <summary>Whoever is in the way falls, team-mates too.</summary>
    protected bool hitEverything;

    protected bool scoop;

    /// <param name="data">boolData: a goalkeeper scoops the ball up.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    public override void OnPlayerTriggerEnter(Collider other) { }

    public override bool CanBeSwitchTo() => false;

    protected bool CanStealBall(GamePlayer? victim) => false;
}
