namespace Sevens.Players;

/// <summary>The keeper may save again once a save is over.</summary>
public sealed class AllowSave : StateBehaviour
{
    public override void OnLeave(Animator animator) => animator.SetBool("CanSave", true);
}
