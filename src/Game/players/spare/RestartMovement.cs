namespace Sevens.Players;

/// <summary>Stops a person for the length of an animator state, and restores his move function afterwards.</summary>
public sealed class RestartMovement : StateBehaviour
{
    public bool stopOnEnter = true;
    public bool startOnExit = true;

    // The saved function lies in the mover: behaviours belong to the controller, which all footballers share.
    public override void OnEnter(Animator animator)
    {
        if (stopOnEnter)
            animator.Object.GetAbove<Human>()!.mover.StopMovement();
    }

    public override void OnLeave(Animator animator)
    {
        if (!stopOnEnter || !startOnExit)
            return;
        var human = animator.Object.GetAbove<Human>()!;
        human.mover.StartMovement();
        human.animationDemo.AllowRotation();
    }
}
