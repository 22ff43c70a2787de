/*
 * On entry it sets the counter and stops the pitch; a subclass overrides OnNextState to lead
 * elsewhere than to open play.
 */
namespace Sevens.Match;

/// <summary>Everybody stops for a while.</summary>
public class GameManagerState_TimeEnd : GameManagerState
{
    public float time;

    protected float counter;
    protected RigidBody? cameraRB;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        // Copied, so that time keeps its full value for another entry.
        counter = time;
        ShutDownGO();
    }

    protected override void OnFrame() { }

    protected virtual void OnNextState() => game.SetState<GameManagerState_PlayOn>(null);

    /// <summary>Stops men, ball and camera.</summary>
    protected void ShutDownGO() { }
}
