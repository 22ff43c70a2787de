namespace Sevens.PlayerStates;

/// <summary>Knocked down by a push, a slide, a spin or the ball; he lies for a while and gets up.</summary>
public class GamePlayerState_Hit : GamePlayerState
{
    /// <summary>Shortest time on the ground.</summary>
    public float duration = 2.5f;

    protected bool start;
    protected bool hasJustEntered;
    protected float timeLeft;

    /// <param name="data">
    /// vector3Data: where the blow went; boolData: he is flying already; boolData2: it was a push; stringData: the part of the body that the ball hit.
    /// </param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave()
    {
        base.Leave();
        player.rb.IsKinematic = false;
    }

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    public override void OnPlayerTriggerEnter(Collider other) { }

    public override bool CanBeSwitchTo() => false;

    protected void OnFinish() { }
}
