namespace Sevens.Players;

/// <summary>
/// Adds a random amount to "IddleAmounts" at each idle, until the look-around animation plays. It uses the gameplay
/// random generator, because the clip's length affects the next cross-fade.
/// </summary>
public sealed class iddleBehav : StateBehaviour
{
    public override void OnEnter(Animator animator) => animator.SetInt("IddleAmounts", animator.GetInt("IddleAmounts") + Chance.Int(1, 4));
}
