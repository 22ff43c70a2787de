namespace Sevens.Players;

/// <summary>
/// Adds a random amount to "IddleAmounts" at each idle, until the look-around animation plays. It uses the gameplay
/// random generator, because the clip's length affects the next cross-fade. Only the referee does not: no match depends on him.
/// </summary>
public sealed class iddleBehav : StateBehaviour
{
    public override void OnEnter(Animator animator)
    {
        int more = animator.Object.GetAbove<Referee>() == null ? Chance.Int(1, 4) : Chance.Show.Int(1, 4);
        animator.SetInt("IddleAmounts", animator.GetInt("IddleAmounts") + more);
    }
}
