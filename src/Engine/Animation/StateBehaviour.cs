namespace Sevens.Engine;

/// <summary>Runs when an animator has entered or left a state.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator) { }

    public virtual void OnLeave(Animator animator) { }
}
