namespace Sevens.Match;

/// <summary>Follows a kick of the shoot-out to goal, miss or time-out.</summary>
public class GameManagerState_PenaltiesOn : GameManagerState
{
    private const float Decided = -10;

    /// <summary>Speed towards the goal, in m/s, from which a ball may still roll over the line, so that it is no miss yet.</summary>
    private const float RollsIn = 0.3f;

    /// <summary>Seconds from the decisive kick until the goal camera shows who decided it.</summary>
    private const float ShowsWinnerAfter = 0.9f;

    /// <summary>Seconds until the kick counts as missed, counted from when the ball is struck.</summary>
    protected float timerToForceMiss;

    protected GamePlayer kicker = null!;

    /// <summary>The kicking side.</summary>
    protected int team;

    protected GamePlayer goalie = null!;

    /// <param name="data">From <see cref="FSMData.Penalty"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        timerToForceMiss = 2;
        team = data!.intData;
        goalie = game.players[1 - team][0];
        kicker = data.gamePlayerData!;
    }

    protected override void OnFrame()
    {
        // The kicker is still charging or running up.
        if (kicker.CurrentState is GamePlayerState_Kicking)
            return;
        if (timerToForceMiss > 0)
        {
            timerToForceMiss -= Time.Delta;
        }
        else if (timerToForceMiss > Decided && game.ball.rb.Velocity.X < RollsIn)
        {
            timerToForceMiss = Decided;
            CountMiss();
        }
    }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        switch (collider.Object.Layer)
        {
            case Layers.GoalLeft or Layers.GoalRight:
                CountGoal();
                break;
            case Layers.GoalSideLeft or Layers.GoalSideRight or Layers.Lateral:
                if (collider.Object.Layer == Layers.Lateral)
                    EventManager.TriggerEvent(GameEvents.Lateral, intData: game.ball.LastPlayerTouched!.otherteam);
                CountMiss();
                game.ball.SetState<BallState_OutOfBounds>(null);
                break;
        }
    }

    public void SetTimer(float seconds) => timerToForceMiss = seconds;

    private void CountGoal()
    {
        Count(isGoal: true);
        RedirectGoal(kicker);
        game.ball.SetState<BallState_OutOfBounds>(null);
        EventManager.TriggerEvent(GameEvents.PenaltyGoal);
    }

    private void CountMiss()
    {
        Count(isGoal: false);
        RedirectGoal(goalie);
    }

    private void Count(bool isGoal)
    {
        game.GetPenaltiesMgr().Goal(team, isGoal);
        if (goalie.CurrentState is GamePlayerState_SavingPenalties save)
            save.wasGoal = isGoal;
        kicker.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("", endsWithTag: true));
        kicker.animator.FadeTo(isGoal ? "Rallying" : "Disappointed");
    }

    /// <summary>Moves on to the next kick, or ends the match if the shoot-out is decided.</summary>
    /// <param name="subject">Who celebrates if it was the last one.</param>
    protected void RedirectGoal(GamePlayer subject)
    {
        if (!IsOver())
        {
            game.SetState<GameManagerState_PenalTransition>(null);
            return;
        }

        if (subject.CurrentState is GamePlayerState_SavingPenalties save)
            save.wasGoal = false;
        else
            subject.SetState<GamePlayerState_GoalCheer>(FSMData.Celebration(Chance.Int(0, 2)));
        kicker.TurnControlledIndicatorToNormalCamera();
        goalie.TurnControlledIndicatorToNormalCamera();
        kicker.HideControlledIndicator(); // as after a goal: his arrow would cover the net
        goalie.HideControlledIndicator();
        ShowTouchControls(false);
        foreach (var friend in game.players[subject.team].Where(player => player != subject))
            Rally(friend);
        CallLater(ShowsWinnerAfter, () =>
        {
            game.ResetUINames(); // the plates would stand before the celebration
            Object.Get<GameManagerState_Goal>()!.CutTo(subject, isOwnGoal: false);
        });
        game.SetState<GameManagerState_End>(null);
    }

    private bool IsOver()
    {
        var board = game.GetPenaltiesMgr();
        int lead = board.homeScore - board.awayScore;
        if (!board.MaxSuperated)
            return Math.Abs(lead) > ShotsLeft(lead > 0);

        // Sudden death. With unequal turns home has kicked once more: it has won at +2 and lost when behind.
        return board.SameTurns ? lead != 0 : lead is >= 2 or < 0;
    }

    /// <summary>Kicks of the first five that the trailing side still has.</summary>
    protected int ShotsLeft(bool homeWins)
    {
        var board = game.GetPenaltiesMgr();
        return 5 - (homeWins ? board.awayTurns : board.homeTurns);
    }
}
