namespace Sevens.PlayerStates;

/// <summary>The AI's corner. On a human team it hands over to <see cref="GamePlayerState_CornerKickHuman"/>.</summary>
public class GamePlayerState_CornerKick : GamePlayerState_FreeKick
{
    /// <summary>Seconds before the computer kicks. The first of them pass behind the curtain, and then people look for their man.</summary>
    private const float LetsPeopleLook = 2.5f;

    /// <summary>He is leaving for the person's corner state; the corner goes on.</summary>
    private bool handsOver;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        timeCounter = player.manager.autoReleaseLongTime;
        delayCounter = LetsPeopleLook;
        OnControlChanged();
    }

    public override void OnControlChanged()
    {
        if (player.manager.IsTeamIA(player.team))
            return;
        handsOver = true;
        player.SetState<GamePlayerState_CornerKickHuman>(null);
        handsOver = false;
    }

    public override void Leave()
    {
        Enabled = false;
        player.rb.IsKinematic = false;
        if (!handsOver)
            EndCorner(player.manager, isKicked: decides);
    }

    /// <summary>Resumes play when the taker moves. The ball stays dead during his run-up, and is released if he was pushed or called off.</summary>
    public static void EndCorner(SimpleGameManager manager, bool isKicked)
    {
        if (!isKicked)
            manager.ball.SetState<BallState_Loose>(null);
        if (manager.CurrentState is GameManagerState_Corner)
            manager.SetState<GameManagerState_PlayOn>(null);
    }

    protected override void IAUpdate()
    {
        var manager = player.manager;
        var near = manager.GetClosetPlayerToPoint(player.team, player.Transform.Position, player)!; // waits for a short corner
        if (Chance.Float(0, 1) < 0.2f)
            player.SetState<GamePlayerState_LoosePassing>(FSMData.Pass(near, isSetPiece: true));
        else
            player.SetState<GamePlayerState_LooseCorner>(FSMData.Lob(manager.GetClosetPlayerToPoint(player.team, player.Transform.Position, player, near), isSetPiece: true));
    }
}
