namespace Sevens.Balls;

/// <summary>Outfielders shoot harder. The kicking code checks whether it is active.</summary>
public class PowerUp_SuperShoot : PowerUp
{
    protected override string Marker => "powerBar";
}
