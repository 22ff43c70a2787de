namespace Sevens.PlayerStates;

/// <summary>Takes a corner; a person's goes on in <see cref="GamePlayerState_CornerKickHuman"/>.</summary>
public class GamePlayerState_CornerKick : GamePlayerState_FreeKick
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        timeCounter = player.manager.autoReleaseLongTime;
        if (!player.manager.IsTeamIA(player.team))
            player.SetState<GamePlayerState_CornerKickHuman>(null);
    }

    public override void Leave()
    {
        Enabled = false;
        EndCorner(player.manager);
    }

    /// <summary>Play goes on as soon as the taker moves, if the match still waits for him.</summary>
    public static void EndCorner(SimpleGameManager manager)
    {
        if (manager.CurrentState is GameManagerState_Corner)
            manager.SetState<GameManagerState_PlayOn>(null);
    }

    protected override void IAUpdate()
    {
        var receiver = player.manager.GetClosetPlayerToPoint(player.team, player.Transform.Position, player);
        if (Chance.Float(0, 1) < 0.2f)
            player.SetState<GamePlayerState_LoosePassing>(new FSMData("pass") { boolData3 = true, gamePlayerData = receiver });
        else
            player.SetState<GamePlayerState_LooseCorner>(new FSMData("lob") { boolData3 = true, gamePlayerData = receiver });
    }
}
