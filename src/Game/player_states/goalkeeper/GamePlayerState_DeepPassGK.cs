namespace Sevens.PlayerStates;

/// <summary>A goalkeeper's through ball from the hands. A separate class so that it can be tuned separately.</summary>
public class GamePlayerState_DeepPassGK : GamePlayerState_DeepPass;
