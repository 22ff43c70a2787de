namespace Sevens.PlayerStates;

/// <summary>A first-time pass.</summary>
public class GamePlayerState_LoosePassing : GamePlayerState_Passing
{
    protected override bool IsFirstTime => true;

    /// <summary>The cancel button is the pass button itself, so it cannot cancel this kick.</summary>
    protected override bool CancelButton() => false;
}
