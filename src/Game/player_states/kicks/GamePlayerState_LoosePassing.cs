namespace Sevens.PlayerStates;

/// <summary>Passes a ball that nobody has, first time.</summary>
public class GamePlayerState_LoosePassing : GamePlayerState_Passing
{
    protected override bool IsFirstTime => true;

    /// <summary>The button that gives up other kicks is the one that asked for this pass.</summary>
    protected override bool CancelButton() => false;
}
