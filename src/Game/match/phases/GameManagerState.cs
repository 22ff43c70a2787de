namespace Sevens.Match;

/// <summary>
/// A phase of the match. Only the current one gets callbacks and hears where the ball left the pitch,
/// but what it has started as a routine goes on after it has been left.
/// </summary>
public abstract class GameManagerState : State
{
    /// <summary>From the halfway line: a ball that is nearer never holds up the end of a half.</summary>
    private const float Midfield = 30;

    /// <summary>Seconds for which a half waits for the end of an attack: a ball that nobody moves would hold it up for ever.</summary>
    private const float LongestAttack = 20;

    protected SimpleGameManager game = null!;

    protected override void OnCreated() => game = Object.GetAbove<SimpleGameManager>()!;

    /// <summary>The ball has touched a volume around the pitch; its object's layer tells which.</summary>
    public virtual void OnManagerTriggerEnter(Collider collider) { }

    /// <summary>For lessons that name the buttons of the device in use.</summary>
    public virtual void SetControllerType(int type) { }

    // ---- clock

    /// <summary>When the half is over, in match seconds.</summary>
    protected float EndOfHalf => game.GetRealTotalTime(Period);

    private int Period
    {
        get
        {
            if (!game.isSecondTime)
                return 0;
            if (game.timeadd || !game.inFirstAditionalTime && !game.inSecondAditionalTime)
                return 1;
            return game.inFirstAditionalTime ? 2 : 3;
        }
    }

    /// <summary>Moves the match clock on by a frame and ends the half when its time has come.</summary>
    protected void RunTime()
    {
        game.gameTime += Time.Delta * game.timeMultiplier;
        if (game.gameTime < EndOfHalf)
        {
            game.hudManager.SetClock(game.gameTime);
            return;
        }

        game.hudManager.SetClock(game.endTime[game.isSecondTime ? 1 : 0]);
        if (IsBallNearGoal() && game.gameTime < EndOfHalf + LongestAttack * game.timeMultiplier)
            return;
        if (!game.isSecondTime)
            game.SetState<GameManagerState_FirstTimeEnd>(null);
        else if (!game.timeadd)
            game.AdditionalTime();
        else
            game.SetState<GameManagerState_SecondTimeEnd>(null);
    }

    /// <summary>A half never ends in the middle of an attack.</summary>
    protected bool IsBallNearGoal()
    {
        float x = game.ball.Transform.Position.X;
        if (MathF.Abs(x) < Midfield)
            return false;
        return game.ball.CurrentState is not BallState_Dribbling || game.ball.Dribbler is not { } carrier || x * carrier.courtSide > 0;
    }

    // ---- rules

    /// <summary>The ball is out, or in: a throw-in, a goal, a corner or a goal kick follows.</summary>
    /// <param name="closeBallToGoalMagnitude">A ball that misses the goal by less was close.</param>
    /// <returns>The side that nearly scored, or -1.</returns>
    protected int BallCrossed(Collider line, float closeBallToGoalMagnitude)
    {
        int layer = line.Object.Layer;
        switch (layer)
        {
            case Layers.Lateral:
                EventManager.TriggerEvent(GameEvents.Lateral, intData: game.ball.LastPlayerTouched!.otherteam);
                game.Lateral(line.Transform.Position);
                break;
            case Layers.GoalLeft or Layers.GoalRight:
                game.OnGoal(right: layer == Layers.GoalRight);
                break;
            case Layers.GoalSideLeft or Layers.GoalSideRight:
                game.OnSideGoal(right: layer == Layers.GoalSideRight);
                int attackers = layer == Layers.GoalSideRight ? 0 : 1;
                if (!game.isBallCloseToGoal(attackers, closeBallToGoalMagnitude))
                    break;
                EventManager.TriggerEvent(GameEvents.NearGoal, intData: attackers);
                return attackers;
        }

        return -1;
    }

    // ---- what several phases do

    /// <summary>Raises an event.</summary>

    protected void ShowTouchControls(bool show) => game.touchControls?.Active = show;

    protected void RestEverybody()
    {
        foreach (var side in game.players)
        {
            foreach (var player in side)
            {
                if (player.Exists())
                    player.Rest();
            }
        }
    }

    /// <summary>The outfielders of a side wait for a kick. Nobody but a person gets them going before somebody wakes them.</summary>
    protected void SetOtherTeamStatic(int team)
    {
        for (int i = 1; i < game.players[team].Length; i++)
            game.players[team][i].SetState<GamePlayerState_PlayerControlled>(new FSMData());
    }

    /// <summary>Puts somebody on the grass, also out of a jump.</summary>
    protected static void Place(GamePlayer player, Vector3 at)
    {
        player.SetGravity(false);
        player.Transform.Position = at;
        player.rb.Velocity = Vector3.Zero;
    }

    /// <summary>Puts the ball on a spot, dead.</summary>
    protected void PlaceBall(Vector3 spot)
    {
        var ball = game.ball;
        ball.SetPosition(spot with { Y = ball.initialPosition.Y });
        ball.rb.Velocity = ball.rb.AngularVelocity = Vector3.Zero;
    }

    /// <summary>How hard a penalty will be is no longer shown.</summary>
    protected static void HideShotBar()
    {
        Scenes.FindByTag("penaltyShotBar")?.Get<Image>()?.Enabled = false;
        Scenes.FindByTag("penaltyShotBarBackground")?.Get<Image>()?.Enabled = false;
    }
}
