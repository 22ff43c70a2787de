namespace Sevens.Match;

/// <summary>A short pause between two kicks of the shoot-out. At its end the curtain hides the change of places.</summary>
public class GameManagerState_PenalTransition : GameManagerState
{
    public float Timer = 1.5f;

    protected float timeCounter;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        timeCounter = Timer;
        Fade.Instance.Speed = 3;
        Fade.Instance.CloseIn(Timer);
    }

    protected override void OnFrame()
    {
        if (timeCounter > 0)
            timeCounter -= Time.Delta;
        else
            game.SetState<GameManagerState_PenalTopDown>(null);
    }
}
