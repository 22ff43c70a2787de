namespace Sevens.PlayerStates;

/// <summary>A goalkeeper's deep pass, with tuning of its own.</summary>
public class GamePlayerState_DeepPassGK : GamePlayerState_DeepPass;
