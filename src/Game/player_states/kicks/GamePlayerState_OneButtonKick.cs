namespace Sevens.PlayerStates;

/// <summary>Charges while "shot" is held and, on release, hands over to the kick that the gesture asks for.</summary>
public abstract class GamePlayerState_OneButtonKick : GamePlayerState_Kicking
{
    private bool handsOver;

    /// <summary>The chosen kick takes over the charge bar and a dead ball. If he is called off instead, both are released as after any kick.</summary>
    public override void Leave()
    {
        if (!handsOver)
        {
            base.Leave();
            return;
        }

        Enabled = false;
        RunFreely();
    }

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot)
    {
        handsOver = true;
        ChooseKick();
        handsOver = false;
    }

    /// <summary>Enters the real kick state.</summary>
    protected abstract void ChooseKick();
}
