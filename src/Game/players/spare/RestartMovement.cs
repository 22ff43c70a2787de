namespace Sevens.Players;

/// <summary>Stops a footballer for the length of an animator state, and restores his move function afterwards.</summary>
public sealed class RestartMovement : StateBehaviour
{
    public bool stopOnEnter = true;
    public bool startOnExit = true;

    // The mover stores the old function, because all footballers share this behaviour instance.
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
