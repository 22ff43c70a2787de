/*
 * Plays the jump purely as an animation, leaving the velocity alone, and raises JumpTry on entry
 * and Land once the "dodge" tag is gone, just before dribbling resumes.
 */
namespace Sevens.PlayerStates;

/// <summary>Jumps over a challenge with the ball.</summary>
public class GamePlayerState_DodgeAir : GamePlayerState
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        // An exact comparison: the slightest movement already picks the running jump.
        player.animator.FadeTo(player.rb.Velocity != Vector3.Zero ? "Dodge Air Run" : "Dodge Air");
        EventManager.TriggerEvent(GameEvents.JumpTry, player);
    }

    protected override void OnFrame()
    {
        player.HearWishes(keeps: true);
        if (player.animator.HasTag("dodge"))
            return;
        EventManager.TriggerEvent(GameEvents.Land, player);
        player.SetState<GamePlayerState_Dribbling>(null);
    }

    public override void OnPlayStopped() => player.GoOn();
}
