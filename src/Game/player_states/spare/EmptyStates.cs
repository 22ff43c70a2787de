namespace Sevens.PlayerStates;

// States of every footballer's state set that nothing enters.

public class GamePlayerState_Tackling : GamePlayerState
{
    public override bool CanBeSwitchTo() => false;
}

public class GamePlayerState_ShootingArea : GamePlayerState_Shooting;

public class GamePlayerState_DribblingSharpTurn : GamePlayerState;

public class GamePlayerState_AutoAttack_Defender : GamePlayerState_AutoAttack;
