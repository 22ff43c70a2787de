namespace Sevens.Players;

/// <summary>
/// Holds a footballer while an animation plays out, then does what he was told. The animation is known by the tag of its states.
/// </summary>
public class GamePlayerState_WaitAnimation : GamePlayerState
{
    protected Action? OnFinish;
    protected float time;
    protected string currentTag = "";

    /// <summary>The animation has begun and its time is known.</summary>
    protected bool timeLoaded;

    /// <summary>Ends when the tag is gone, not by time.</summary>
    protected bool dontUseTime;

    /// <summary>The tag has been seen.</summary>
    protected bool start;

    protected float timeOffset;
    protected bool cancelByInput;
    protected bool isIA;

    /// <summary>He is held in place; else he goes on sliding.</summary>
    protected bool dontBrake;

    protected bool switchPlayer;

    /// <summary>Seconds after which an animation that never came counts as seen.</summary>
    protected float startHelp = 1;

    /// <param name="data">
    /// stringData: the tag; actionData: what comes then; floatData: seconds to end earlier; boolData: by tag instead of time;
    /// boolData2: he may move on before; boolData3: he is held in place; stringData2 "switch_player": a goalkeeper ends with the tag too.
    /// </param>
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void OnPhysicsStep()
    {
        if (dontBrake)
            player.rb.Velocity = Vector3.Zero;
    }

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ground")
            player.OnGroundTouch();
    }

    public override bool CanBeSwitchTo() => false;
}
