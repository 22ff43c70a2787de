namespace Sevens.Players;

/// <summary>Tells the animation driver the pace of the state that is entered.</summary>
public sealed class setAnimRunSpeed : StateBehaviour
{
    /// <summary>2 walk, 3 jog, 4 and 5 run; other values do nothing.</summary>
    public int opcion;

    public bool activado;

    public override void OnEnter(Animator animator)
    {
        if (activado && opcion is >= 2 and <= 5)
            animator.Object.GetAbove<Human>()!.animationDemo.setSpeed(Math.Min(opcion - 1, GamePlayerMover.RUN));
    }
}
