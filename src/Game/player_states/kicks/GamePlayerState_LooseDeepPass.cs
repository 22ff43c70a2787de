namespace Sevens.PlayerStates;

/// <summary>A first-time through ball.</summary>
public class GamePlayerState_LooseDeepPass : GamePlayerState_DeepPass
{
    protected override bool IsFirstTime => true;
}
