namespace Sevens.PlayerStates;

/// <summary>Recovers from a throw-in, in the air or on the ground.</summary>
public class GamePlayerState_AfterShot : GamePlayerState
{
    protected bool start;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ground")
            player.OnGroundTouch();
    }

    public override bool CanBeSwitchTo() => false;
}
