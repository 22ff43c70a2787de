namespace Sevens.Balls;

/// <summary>Shots of outfielders are harder: whoever shoots asks whether it runs.</summary>
public class PowerUp_SuperShoot : PowerUp
{
    protected override string Marker => "powerBar";
}
