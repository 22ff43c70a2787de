/*
 * Keeps the taker facing the ball until counter runs out; then the computer passes at once, while
 * a person may press a pass button. OnControlChanged, which Enter also calls, decides which of the
 * two branches OnFrame takes. Whatever ends the state, Leave frees the ball and sends Partner to
 * receive it, and reads passes to know whether it must resume play.
 */
namespace Sevens.PlayerStates;

/// <summary>Takes the kick-off.</summary>
public class GamePlayerState_KickOff : GamePlayerState
{
    /// <summary>Seconds before the kick-off can be taken.</summary>
    public float availableTime = 2;

    /// <summary>Further seconds until a human's kick-off is taken automatically.</summary>
    private const float Patience = 0.2f;

    protected float counter;
    /// <summary>
    /// Falls only for a person, and only once counter is below zero: with 2 and 0.2 the automatic
    /// pass comes about 2.2 seconds after Enter.
    /// </summary>
    protected float timeCounter;

    private bool isIA;

    /// <summary>He is leaving for a person's kick-off pass, which resumes play itself.</summary>
    private bool passes;

    /// <summary>The team-mate who receives the kick-off.</summary>
    private GamePlayer Partner => player.manager.GetPlayers(player.team)[^2];

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        passes = false;
        counter = availableTime;
        timeCounter = Patience;
        OnControlChanged();
        player.animationDemo.ModoAtk(true);
        player.enableAreaColliders(false);
        player.mover.StopMovement();
        player.animationDemo.GoIdle();
        ball.Dribbler = null;
    }

    public override void OnControlChanged()
    {
        var manager = player.manager;
        isIA = manager.IsTeamIA(player.team);
        manager.SwitchPlayerTo(player, manager.GetTeamInputID(player.team, 0), goAuto: true, ignoreBallDribbler: true);
    }

    public override void Leave()
    {
        base.Leave();
        ball.SetLastPlayerTouchOnly(player.manager.GetPlayers(player.otherteam)[0]);
        ball.SetState<BallState_Loose>(null);
        Partner.SetState<GamePlayerState_RecivePass>(null);
        // After the computer's kick or a call-off play resumes here, but only while the phase is
        // still the kick-off, so a phase set meanwhile is not overwritten.
        if (!passes && player.manager.CurrentState is GameManagerState_InitialKick)
            player.manager.SetState<GameManagerState_PlayOn>(null);
    }

    protected override void OnFrame()
    {
        player.LookAtBall();
        counter -= Time.Delta;
        if (counter >= 0)
            return;
        if (isIA)
            IAUpdate();
        else
            HumanUpdate();
    }

    protected void HumanUpdate()
    {
        timeCounter -= Time.Delta;
        // Must be set before SetState, because Leave reads it during the change. A button held
        // since the wait counts too.
        passes = timeCounter < 0 || player.PlayerInput.GetButton("solvepass") || player.PlayerInput.GetButton("pass");
        if (passes)
            player.SetState<GamePlayerState_Passing_KickOff>(FSMData.Pass());
    }

    protected void IAUpdate() => player.SetState<GamePlayerState_LoosePassing>(FSMData.Pass(Partner));
}
