namespace Sevens.PlayerStates;

/// <summary>A deep pass with a ball that nobody has, first time.</summary>
public class GamePlayerState_LooseDeepPass : GamePlayerState_DeepPass
{
    protected override bool IsFirstTime => true;
}
