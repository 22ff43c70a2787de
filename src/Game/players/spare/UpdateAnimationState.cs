namespace Sevens.Players;

/// <summary>Tells the animation driver the name of the state that is entered.</summary>
public sealed class UpdateAnimationState : StateBehaviour
{
    public override void OnEnter(Animator animator) => animator.Object.GetAbove<Human>()!.animationDemo.CurrentStateName = animator.StateName;
}
