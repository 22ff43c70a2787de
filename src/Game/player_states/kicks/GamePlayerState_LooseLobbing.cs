/*
 * Inherits receiver choice and trajectory, crosses included, and overrides only the first-time
 * flag.
 */
namespace Sevens.PlayerStates;

/// <summary>A first-time lob.</summary>
public class GamePlayerState_LooseLobbing : GamePlayerState_Lobbing
{
    protected override bool IsFirstTime => true;
}
