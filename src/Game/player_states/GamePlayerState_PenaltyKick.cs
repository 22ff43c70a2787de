namespace Sevens.PlayerStates;

/// <summary>Takes a penalty. The first one against a person waits until he has seen how to save it.</summary>
public class GamePlayerState_PenaltyKick : GamePlayerState_FreeKick
{
    public bool showBar;

    /// <summary>1: part of the shoot-out.</summary>
    protected int comingFromPenalties;

    protected GameInput? goalieInput;
    protected float waitTimerForTutorial;

    /// <summary>The hint has been read.</summary>
    protected bool buttonTouchTutorial;

    /// <param name="data">intData: 1 in the shoot-out, 0 during play.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() => base.OnFrame();

    protected override void HumanUpdate() { }

    protected override void IAUpdate() { }
}
