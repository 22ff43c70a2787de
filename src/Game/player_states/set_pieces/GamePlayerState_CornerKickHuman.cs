namespace Sevens.PlayerStates;

/// <summary>A human's corner: he moves the receiver, and chooses between lob and pass.</summary>
public class GamePlayerState_CornerKickHuman : GamePlayerState_AimedRestart
{
    // The reason for leaving: he kicks, or the AI takes over. If neither is set, he was pushed or play was stopped.
    private bool kicks;
    private bool handsOver;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        kicks = handsOver = false;
        ball.SetGravity(false);
        if (manager.freeKickDistance is { } ring)
        {
            var corner = ball.Transform.Position.Flat();
            ring.Transform.Position = corner;
            float turn = (corner.X > 0, corner.Z > 0) switch
            {
                (false, false) => 0,
                (false, true) => 90,
                (true, true) => 180,
                (true, false) => 270,
            };
            ring.Transform.EulerAngles = new Vector3(0, turn, 0);
            ring.Active = true;
        }

        playerPass = player;
        playerPass = NextReceiver() ?? manager.GetClosetPlayerToPoint(player.team, player.Transform.Position, player)!;
        GiveToPeople(sharesWithOther: false);
    }

    /// <summary>
    /// Call when both teams have taken their places. The receiver was chosen by where he stood before, and may now be far from the goal.
    /// </summary>
    public void OnLinedUp()
    {
        if (NextReceiver() is not { } next || DistanceToGoal(next) >= DistanceToGoal(playerPass))
            return;
        Change(next);
        CallLater(CameraTurns, LateCameraPass);
    }

    private static float DistanceToGoal(GamePlayer attacker) => Vector3.Distance(attacker.Transform.Position, attacker.goalPoint);

    public override void Leave()
    {
        base.Leave();
        player.manager.freeKickDistance?.Active = false;
        if (!handsOver)
            GamePlayerState_CornerKick.EndCorner(player.manager, kicks);
    }

    public override void OnControlChanged()
    {
        handsOver = player.manager.IsTeamIA(player.team);
        if (handsOver)
            player.SetState<GamePlayerState_CornerKick>(null);
        else
            GiveToPeople(sharesWithOther: false);
    }

    /// <summary>The free team-mate nearest to the opponents' goalkeeper.</summary>
    protected override GamePlayer? NextReceiver()
    {
        var manager = player.manager;
        var keeper = manager.GetPlayers(player.otherteam)[0];
        return manager.GetClosetPlayerToPoint(player.team, keeper.Transform.Position, player, playerPass, anyInput: false, manager.GetPlayers(player.team)[0]);
    }

    protected override void Dismiss(GamePlayer receiver) => receiver.SetState<GamePlayerState_AutoAttack_Corner>(null);

    protected override void OnFrame()
    {
        KeepBothInView();
        ball.model.Rotation = Quaternion.Identity;
        HumanUpdate();
    }

    public override bool CanBeSwitchTo() => false;

    protected void HumanUpdate()
    {
        OnChangeButton();
        player.LookAtPoint(playerPass.Transform.Position);
        CountDown();
        var person = player.PlayerInput;
        bool lobs = timeCounter < 0 || person.GetButtonDown("shot") || person.GetButtonDown("lob");
        bool passes = person.GetButtonDown("solvepass") || person.GetButtonDown("pass");
        if (!lobs && !passes || Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) >= player.maxLooseKickingDistance)
            return;

        kicks = true;
        if (lobs)
            player.SetState<GamePlayerState_LooseCorner>(FSMData.Lob(playerPass, showsBar: true, cannotCancel: true, isSetPiece: true));
        else
            player.SetState<GamePlayerState_LoosePassing>(FSMData.Kick("solvepass", playerPass, isSetPiece: true));
    }
}
