namespace Sevens.PlayerStates;

/// <summary>The lob of a corner, with tuning of its own.</summary>
public class GamePlayerState_LooseCorner : GamePlayerState_LooseLobbing;
