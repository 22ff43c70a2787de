namespace Sevens.PlayerStates;

/// <summary>The lob of a corner. A separate class so that it can be tuned separately.</summary>
public class GamePlayerState_LooseCorner : GamePlayerState_LooseLobbing;
