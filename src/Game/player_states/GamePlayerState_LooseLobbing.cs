/*
 * Plays the lob of GamePlayerState_Lobbing on a loose ball and differs only in cancelling.
 */
namespace Sevens.PlayerStates;

/// <summary>Lobs a ball that nobody has, first time.</summary>
public class GamePlayerState_LooseLobbing : GamePlayerState_Lobbing
{
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() => base.OnFrame();

    /// <summary>
    /// The cancel button counts only while cannotCancel is false.
    /// </summary>
    protected override bool CancelButton() => !cannotCancel && base.CancelButton();

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) => base.ShootAnimation(charge, velocity, direct);
}
