/*
 * Counts down in match frames, then passes the callback from the entry data to the fade.
 */
namespace Sevens.Match;

/// <summary>Keeps the screen covered for a moment before the intro.</summary>
public class GameManagerState_Delay : GameManagerState
{
    public float time = 2;

    protected Action? OnReady;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        OnReady = data?.actionData;
        EventManager.TriggerEvent(GameEvents.Welcome);
    }

    public override void Leave()
    {
        base.Leave();
        // Lifting the cover here works for whichever transition ends the phase, not only for
        // OnReady.
        Fade.Instance.SetCovered(false);
    }

    protected override void OnFrame()
    {
        time -= Time.Delta;
        if (time < 0)
            Fade.Instance.Activate(OnReady, startOff: false);
    }
}
