namespace Sevens.PlayerStates;

/// <summary>Lobs a ball that nobody has, first time.</summary>
public class GamePlayerState_LooseLobbing : GamePlayerState_Lobbing
{
    protected override bool IsFirstTime => true;
}
