namespace Sevens.Match;

/// <summary>A short pause between two kicks of the shoot-out.</summary>
public class GameManagerState_PenalTransition : GameManagerState
{
    public float Timer = 1.5f;

    protected float timeCounter;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        timeCounter = Timer;
    }

    protected override void OnFrame()
    {
        if (timeCounter > 0)
            timeCounter -= Time.Delta;
        else
            game.SetState<GameManagerState_PenalTopDown>(null);
    }
}
