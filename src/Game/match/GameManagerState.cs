namespace Sevens.Match;

/// <summary>
/// A phase of the match. Only the current one gets callbacks and hears where the ball left the pitch.
/// </summary>
public abstract class GameManagerState : State
{
    protected SimpleGameManager game = null!;

    protected override void OnCreated() => game = Object.GetAbove<SimpleGameManager>()!;

    /// <summary>The ball has touched a volume around the pitch; its object's layer tells which.</summary>
    public virtual void OnManagerTriggerEnter(Collider collider) { }

    /// <summary>For lessons that name the buttons of the device in use.</summary>
    public virtual void SetControllerType(int type) { }

    /// <summary>Moves the match clock on by a frame and ends the half when its time has come.</summary>
    protected void RunTime() { }

    /// <summary>A half never ends in the middle of an attack.</summary>
    protected bool IsBallNearGoal() => false;
}
