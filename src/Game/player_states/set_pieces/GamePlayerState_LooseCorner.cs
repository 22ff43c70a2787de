namespace Sevens.PlayerStates;

/// <summary>The lob of a corner. It comes down on its receiver: any nearer to the goal, his marker would head it away.</summary>
public class GamePlayerState_LooseCorner : GamePlayerState_LooseLobbing
{
    public GamePlayerState_LooseCorner() => centerOffset = 0;
}
