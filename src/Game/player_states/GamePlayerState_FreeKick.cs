namespace Sevens.PlayerStates;

/// <summary>Stands behind a dead ball and decides how to play it; the kick itself is another state's.</summary>
public class GamePlayerState_FreeKick : GamePlayerState
{
    /// <summary>Seconds before anything happens.</summary>
    public float delay = 1;

    protected Action? OnUpdate;
    protected float delayCounter;

    /// <summary>Seconds until it is taken for a person who does nothing.</summary>
    protected float timeCounter;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    public override bool CanBeSwitchTo() => false;

    protected virtual void HumanUpdate() { }

    protected virtual void IAUpdate() { }

    protected void CallPlayOn() { }
}
