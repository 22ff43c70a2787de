namespace Sevens.Players;

/// <summary>
/// Counts how often somebody came to a stand, until he has a look around.
/// It draws from the match's own dice: how long he looks decides how long the next fade takes.
/// </summary>
public sealed class iddleBehav : StateBehaviour
{
    public override void OnEnter(Animator animator) => animator.SetInt("IddleAmounts", animator.GetInt("IddleAmounts") + Chance.Int(1, 4));
}
