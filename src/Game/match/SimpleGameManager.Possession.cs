namespace Sevens.Match;

// Goals, tackles that win the ball, and what both teams do when it changes hands.
public sealed partial class SimpleGameManager
{
    /// <summary>Squared: who loses the ball from nearer falls.</summary>
    private const float FallsFrom = 3;

    /// <summary>A side was ordered to defend although it touched the ball last.</summary>
    public bool defenseForced;

    /// <summary>Seconds for which nobody has had the ball.</summary>
    public float looseTime = 0.2f;

    public float looseToDefenseInputTime = 1;

    /// <summary>The computer was made to try harder in this match.</summary>
    public bool iaDificultyIncremented;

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
        SetState<GameManagerState_Goal>(new FSMData { gamePlayerData = ball.LastPlayerTouched, intData = scorer });
    }

    /// <summary>
    /// The computer tries harder, or less hard again, as the score develops. It takes the elements of the score for sides: so it is the
    /// person's lead that counts in the first half and the computer's in the second.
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
        UpdateDificulty();
    }

    /// <summary>Hands the difficulty to every footballer.</summary>
    public void UpdateDificulty()
    {
        if (matchData.Instance.IsTutorial)
            matchData.Instance.difficulty = matchData.Difficulty.easy;
        if (tutorial)
            return;
        foreach (var side in players)
        {
            foreach (var player in side)
                player.LoadDificulty(player.Difficulty);
        }
    }

    // ---- possession

    /// <summary>The ball changed sides: whom no person drives thinks again.</summary>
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

    /// <summary>The computer drives him, and he may be told to do something else.</summary>
    private static bool IsFree(GamePlayer? player) =>
        player.Exists() && player.PlayerInput is not Input_Human && player.CurrentState!.CanBeSwitchTo();

    /// <summary>Only in open play: a goalkeeper has the ball.</summary>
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
        ball.SetState<BallState_Dribbling>(new FSMData(winner));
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
        loser.SetState<GamePlayerState_WaitAnimation>(new FSMData("standup") { actionData = () => OnBallLost(loser) });
    }

    public void OnBallLost(GamePlayer player)
    {
        if (player.PlayerInput is Input_AI)
            player.GoDefend();
        else
            player.SetState<GamePlayerState_PlayerControlled>(null);
    }

    /// <summary>Whether he may be hit or robbed where he is.</summary>
    public bool CheckGoalkeeperHit(GamePlayer player)
    {
        if (canHitGoalkeeper || player.iidd > 0)
            return true;
        if (player.CurrentState is GamePlayerState_Dribbling && !ball.ballPlayerFollow.IsBallGrabbed)
            return true;
        return !IsOnArea(player.Transform.Position, right: player.team == 1, center: false);
    }

    /// <summary>Whom a push hits.</summary>
    public GamePlayer? CheckHitCollition(int victimTeam, Vector3 hand, float sqrReach)
    {
        GamePlayer? victim = null;
        foreach (var player in players[victimTeam])
        {
            if (!player.Exists())
                continue;
            float distance = SqrGroundDistance(player, hand);
            if (distance < sqrReach)
                (victim, sqrReach) = (player, distance);
        }

        return victim;
    }

    /// <summary>The person of that side takes over whoever gets the ball.</summary>
    public void OnPlayerReceiveBall(GamePlayer carrier)
    {
        if (carrier.PlayerInput is Input_AI)
            SwitchPlayerTo(carrier, GetTeamInputID(carrier.team, 0), goAuto: true, ignoreBallDribbler: false);
    }

    public bool CanUseLooseInput() => looseTime > looseToDefenseInputTime;
}
