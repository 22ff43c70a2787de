namespace Sevens.Match;

/// <summary>From the ball in the net to the next kick-off: cheers, the goal camera, the replay.</summary>
public class GameManagerState_Goal : GameManagerState
{
    public float CHEER_TIME = 2;
    public float showTime = 1.7f;
    public CanvasGroup Hud = null!;
    public float hudFadeInTime;
    public float hudFadeOutTime;
    public CameraManager camMan = null!;

    protected float timeCounter;
    protected int teamGoal;
    protected bool show;
    protected bool goalActionEjecuted;
    protected VideoPlayerInstance? vid;
    protected controllersManager controllersMan = null!;
    protected GamePlayer? goalMaker;

    /// <param name="data">gamePlayerData: the scorer; intData: the side that scored.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    /// <summary>Back to the centre spot. The replay calls it when it is over.</summary>
    public void MiddleKickOff() { }
}
