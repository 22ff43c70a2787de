namespace Sevens.Match;

// Scoring, dynamic difficulty, changes of possession and ball steals.
public sealed partial class SimpleGameManager
{
    /// <summary>Squared distance: a footballer who is robbed closer to the ball than this falls over.</summary>
    private const float FallsFrom = 3;

    /// <summary>A side was sent to defend by <see cref="ForceTeamDefense"/> since possession last changed.</summary>
    public bool defenseForced;

    /// <summary>Seconds for which nobody has had the ball.</summary>
    public float looseTime = 0.2f;

    public float looseToDefenseInputTime = 1;

    /// <summary>Dynamic difficulty has raised the AI's level in this match.</summary>
    public bool iaDificultyIncremented;

    /// <summary>The difficulty without the dynamic steps. It is restored after the match, so that a rematch starts from it.</summary>
    private matchData.Difficulty? chosenDificulty;

    private MatchResult? result;

    /// <summary>The result is stored.</summary>
    public bool IsConcluded => result != null;

    // ---- goals

    /// <param name="right">Into the goal at +x.</param>
    public void OnGoal(bool right)
    {
        int scorer = right ? 0 : 1, element = ScoreElementOf(scorer);
        score[element]++;
        (element == 1 ? hudManager.teamScore : hudManager.teamScore2).Text = score[element].ToString();
        CheckDificulty(element);
        if (!tutorial && !IsTeamIA(scorer))
            PlayerProgressData.newGoal();
        SetState<GameManagerState_Goal>(FSMData.Goal(ScorerFor(scorer), side: scorer));
    }

    /// <summary>The last toucher, unless he has only deflected an opponent's shot into his own goal.</summary>
    private GamePlayer? ScorerFor(int side)
    {
        var toucher = ball.LastPlayerTouched;
        bool isOwnGoal = toucher.Exists() && toucher.team != side;
        return isOwnGoal && Scenes.Find<ShotOnTarget>()?.Shooter is { } shooter && shooter.team == side ? shooter : toucher;
    }

    /// <summary>Call when the score is final. The first call stores the result and pays its coins; later ones return it.</summary>
    public MatchResult Conclude()
    {
        var shootOut = GetPenaltiesMgr();
        return result ??= MatchResult.Store((score[1], score[0]), (shootOut.homeScore, shootOut.awayScore));
    }

    /// <summary>
    /// Dynamic difficulty: one level up at a lead of two goals, back down when the scores are level. The score's index
    /// is used as a side, so the human's lead triggers it in the first half and the AI's in the second; this is kept on
    /// purpose.
    /// </summary>
    public void CheckDificulty(int grownElement)
    {
        int other = 1 - grownElement;
        if (iaDificultyIncremented)
        {
            if (score[0] != score[1])
                return;
            iaDificultyIncremented = false;
            ChangeDificulty(-1);
        }
        else if (score[grownElement] - score[other] >= 2 && !IsTeamIA(other) && IsTeamIA(grownElement))
        {
            iaDificultyIncremented = true;
            ChangeDificulty(1);
        }
    }

    private void ChangeDificulty(int steps)
    {
        var changed = matchData.Instance.difficulty + steps;
        if (!Enum.IsDefined(changed))
            return;
        matchData.Instance.difficulty = changed;
        LoadDificulty();
    }

    /// <summary>Call when the difficulty was chosen: for the match, or in the options during it.</summary>
    public void UpdateDificulty()
    {
        chosenDificulty = matchData.Instance.difficulty;
        if (matchData.Instance.IsTutorial)
            matchData.Instance.difficulty = matchData.Difficulty.easy;
        LoadDificulty();
    }

    private void RestoreDificulty()
    {
        // The singleton is gone when the program quits.
        if (chosenDificulty is { } chosen && matchData.Instance is { } settings)
            settings.difficulty = chosen;
    }

    /// <summary>Makes every footballer reload his difficulty settings.</summary>
    private void LoadDificulty()
    {
        if (tutorial)
            return;
        foreach (var side in players)
        {
            foreach (var player in side)
                player.LoadDificulty(player.Difficulty);
        }
    }

    // ---- possession

    /// <summary>Called when possession changes: every free AI footballer chooses again between attack and defence.</summary>
    public void ChangeTeamPosetion()
    {
        defenseForced = false;
        foreach (var side in players)
        {
            foreach (var player in side)
            {
                if (IsFree(player) && player != ball.LastPlayerTouched)
                    player.SetState<GamePlayerState_Auto>(null);
            }
        }

        if (!ball.LastPlayerTouched.Exists() || referee == null)
            return;
        int team = ball.LastPlayerTouched.team;
        referee.SetSide(team);
        EventManager.TriggerEvent(GameEvents.ChangeTeamSide, intData: team);
    }

    /// <summary>True if he is AI-controlled and his state may be interrupted.</summary>
    private static bool IsFree(GamePlayer? player) =>
        player.Exists() && player.PlayerInput is not Input_Human && player.CurrentState!.CanBeSwitchTo();

    /// <summary>Sends a side's AI footballers to defend, in open play only. Called when a goalkeeper catches the ball.</summary>
    public void ForceTeamDefense(int team)
    {
        if (CurrentState is not GameManagerState_PlayOn)
            return;
        defenseForced = true;
        foreach (var player in players[team])
        {
            if (IsFree(player) && player != ball.LastPlayerTouched)
                player.GoDefend();
        }
    }

    public void SendTeamToAttack(int team) => SendOutfield<GamePlayerState_AutoAttack>(team);

    public void SendTeamToDefWaypoints(int team) => SendOutfield<GamePlayerState_GoDefenseNode>(team);

    private void SendOutfield<S>(int team) where S : GamePlayerState
    {
        for (int i = 1; i < players[team].Length; i++)
        {
            if (IsFree(players[team][i]))
                players[team][i].SetState<S>(null);
        }
    }

    // ---- duels

    public void OnBallStole(GamePlayer winner, GamePlayer loser)
    {
        ball.SetState<BallState_Loose>(null);
        ball.SetState<BallState_Dribbling>(FSMData.Carrier(winner));
        if (winner == loser || !CheckGoalkeeperHit(loser))
            return;
        if (Vector3.DistanceSquared(ball.Transform.Position, loser.Transform.Position) >= FallsFrom)
        {
            OnBallLost(loser);
            return;
        }

        loser.mover.SetRunning(false);
        loser.animationDemo.SetActionState(15);
        loser.rb.Velocity = Vector3.Zero;
        loser.SetState<GamePlayerState_WaitAnimation>(FSMData.Animation("standup", then: () => OnBallLost(loser)));
    }

    public void OnBallLost(GamePlayer player)
    {
        if (player.PlayerInput is Input_AI)
            player.GoDefend();
        else
            player.SetState<GamePlayerState_PlayerControlled>(null);
    }

    /// <summary>True if he may be hit or robbed. Only a goalkeeper in his own area can be protected.</summary>
    public bool CheckGoalkeeperHit(GamePlayer player)
    {
        if (canHitGoalkeeper || player.iidd > 0)
            return true;
        if (player.CurrentState is GamePlayerState_Dribbling && !ball.ballPlayerFollow.IsBallGrabbed)
            return true;
        return !IsOnArea(player.Transform.Position, right: player.team == 1, center: false);
    }

    /// <summary>The victim of a push: the footballer nearest to the hand within reach, or null.</summary>
    public GamePlayer? CheckHitCollition(int victimTeam, Vector3 hand, float sqrReach)
    {
        GamePlayer? victim = null;
        foreach (var player in players[victimTeam])
        {
            if (!player.Exists())
                continue;
            float distance = SqrGroundDistance(player, hand);
            if (distance < sqrReach)
            {
                victim = player;
                sqrReach = distance;
            }
        }

        return victim;
    }

    /// <summary>Auto-switch: the side's first human takes over the footballer who gets the ball.</summary>
    public void OnPlayerReceiveBall(GamePlayer carrier)
    {
        if (carrier.PlayerInput is Input_AI)
            SwitchPlayerTo(carrier, GetTeamInputID(carrier.team, 0), goAuto: true, ignoreBallDribbler: false);
    }

    public bool CanUseLooseInput() => looseTime > looseToDefenseInputTime;
}
