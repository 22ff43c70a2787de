namespace Sevens.Players;

/// <summary>Sets the animator's "CanSave" again when a save animation ends.</summary>
public sealed class AllowSave : StateBehaviour
{
    public override void OnLeave(Animator animator) => animator.SetBool("CanSave", true);
}
