namespace Sevens.App;

/// <summary>When its animator state ends, clears the flag "compra" (purchase) and hides the panel two levels above the animator.</summary>
public sealed class DesactivatePanelOnExit : StateBehaviour
{
    public override void OnLeave(Animator animator)
    {
        animator.SetBool("compra", false);
        animator.Object.Parent?.Parent?.Active = false;
    }
}
