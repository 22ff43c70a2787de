namespace Sevens.PlayerStates;

/// <summary>Takes a corner; a person's goes on in <see cref="GamePlayerState_CornerKickHuman"/>.</summary>
public class GamePlayerState_CornerKick : GamePlayerState_FreeKick
{
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void IAUpdate() { }
}
