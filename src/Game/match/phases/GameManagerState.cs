namespace Sevens.Match;

/// <summary>
/// Base class of the match phases. Only the current phase gets frame callbacks and boundary triggers, but coroutines
/// that it started keep running after it is left.
/// </summary>
public abstract class GameManagerState : State
{
    /// <summary>Metres from the halfway line within which the ball never delays the end of a half.</summary>
    private const float Midfield = 30;

    /// <summary>Timeout in seconds for the attack that delays the end of a half, in case nobody moves the ball.</summary>
    private const float LongestAttack = 20;

    /// <summary>Metres that the other side's people keep from a free kick or corner. From 9 m they would still reach the ball before it has risen.</summary>
    public const float RoomAtFreeKick = 12;

    protected SimpleGameManager game = null!;

    protected override void OnCreated() => game = Object.GetAbove<SimpleGameManager>()!;

    /// <summary>Called when the ball enters a trigger; the collider's layer tells which line was crossed.</summary>
    public virtual void OnManagerTriggerEnter(Collider collider) { }

    /// <summary>For tutorial lessons, whose button hints depend on the input device.</summary>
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

    /// <summary>Advances the match clock by one frame and ends the half when time is up.</summary>
    protected void RunTime()
    {
        game.gameTime = MathF.Min(game.gameTime + Time.Delta * game.timeMultiplier, EndOfHalf);
        game.hudManager.SetClock(game.gameTime);
        if (game.gameTime < EndOfHalf)
        {
            game.lastAttack = 0;
            return;
        }

        // The clock stands during the last attack, so the added time is played in full.
        game.lastAttack += Time.Delta;
        if (IsBallNearGoal() && game.lastAttack < LongestAttack)
            return;
        if (!game.isSecondTime)
            game.SetState<GameManagerState_FirstTimeEnd>(null);
        else if (!game.timeadd)
            game.AdditionalTime();
        else
            game.SetState<GameManagerState_SecondTimeEnd>(null);
    }

    /// <summary>True during an attack, which delays the end of the half.</summary>
    protected bool IsBallNearGoal()
    {
        float x = game.ball.Transform.Position.X;
        if (MathF.Abs(x) < Midfield)
            return false;
        return game.ball.CurrentState is not BallState_Dribbling || game.ball.Dribbler is not { } carrier || x * carrier.courtSide > 0;
    }

    // ---- rules

    /// <summary>Handles the ball crossing a boundary: starts a throw-in, goal, corner or goal kick.</summary>
    /// <param name="closeBallToGoalMagnitude">Metres from the goal within which a miss counts as a near miss.</param>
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

    // ---- shared helpers

    /// <summary>True if a human plays; only then can a dialog be answered.</summary>
    protected bool IsAnybodyThere => !game.IsTeamIA(0) || !game.IsTeamIA(1);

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

    /// <summary>
    /// Makes a side's outfielders wait for a kick: the AI ones stand still until woken, humans can still move.
    /// </summary>
    protected void SetOtherTeamStatic(int team)
    {
        for (int i = 1; i < game.players[team].Length; i++)
            game.players[team][i].SetState<GamePlayerState_PlayerControlled>(new FSMData());
    }

    /// <summary>He cheers where he stands.</summary>
    protected static void Rally(GamePlayer player)
    {
        player.animationDemo.ForceAnimation("Rallying 0");
        player.rb.Velocity = Vector3.Zero;
        player.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("cheer"));
    }

    /// <summary>Teleports a footballer and stops him, also in mid-jump.</summary>
    protected static void Place(GamePlayer player, Vector3 at)
    {
        player.SetGravity(false);
        player.Transform.Position = at;
        player.rb.Velocity = Vector3.Zero;
    }

    /// <summary>Teleports the ball to a spot on the ground and stops it.</summary>
    protected void PlaceBall(Vector3 spot)
    {
        var ball = game.ball;
        ball.SetPosition(spot with { Y = ball.initialPosition.Y });
        ball.rb.Velocity = ball.rb.AngularVelocity = Vector3.Zero;
    }

    /// <summary>
    /// Keeps the other side's people away from a free kick or corner until it is taken. Otherwise they would knock the kicker down, or take
    /// the ball from his foot.
    /// </summary>
    protected void KeepRivalsAway()
    {
        var spot = game.ball.Transform.Position.Flat();
        foreach (var input in game.gameInput)
        {
            if (input?.currentPlayer is { } player && player.team != game.ball.LastPlayerTouched!.team)
                KeepAway(player, spot, RoomAtFreeKick);
        }
    }

    protected static void KeepAway(GamePlayer player, Vector3 spot, float distance)
    {
        var place = player.Transform.Position;
        var way = place.Flat() - spot;
        if (way.Length() >= distance)
            return;
        var away = spot + distance * way.Normalized();
        float x = OnTheGrounds(away.X, spot.X, GamePlayerMover.FarthestX), z = OnTheGrounds(away.Z, spot.Z, GamePlayerMover.FarthestZ);
        player.Transform.Position = new Vector3(x, place.Y, z);

        // Who would stand behind the advertising boards comes to the other side of the ball.
        static float OnTheGrounds(float at, float spot, float farthest) => MathF.Abs(at) > farthest ? 2 * spot - at : at;
    }

    /// <summary>Hides the penalty power bar.</summary>
    protected static void HideShotBar()
    {
        Scenes.FindByTag("penaltyShotBar")?.Get<Image>()?.Enabled = false;
        Scenes.FindByTag("penaltyShotBarBackground")?.Get<Image>()?.Enabled = false;
    }
}
