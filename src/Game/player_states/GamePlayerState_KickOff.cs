/*
 * Gives the taker of the kick-off a state of his own, with separate updates for a person and for
 * the computer that both fit OnUpdate.
 */
namespace Sevens.PlayerStates;

/// <summary>Takes the kick-off.</summary>
public class GamePlayerState_KickOff : GamePlayerState
{
    /// <summary>Seconds before anything happens.</summary>
    public float availableTime = 2;

    protected Action? OnUpdate;
    protected float counter;
    protected float timeCounter;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected void HumanUpdate() { }

    protected void IAUpdate() { }
}
