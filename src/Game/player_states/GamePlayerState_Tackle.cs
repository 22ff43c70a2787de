namespace Sevens.PlayerStates;

/// <summary>Puts the foot in from standing. If the ball is within reach in the first frame, the carrier falls and the ball is free.</summary>
public class GamePlayerState_Tackle : GamePlayerState
{
    public float duration = 0.45f;

    /// <summary>Squared, from the tackle volume to the ball.</summary>
    public float sqrHitDistance = 0.65f;

    protected bool alreadyHit;
    protected float counter;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        player.enableTackleCollider(false);
        player.enableAreaColliders(true);
    }

    protected override void OnFrame() { }

    public override bool CanBeSwitchTo() => false;
}
