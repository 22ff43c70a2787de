namespace Sevens.Balls;

/// <summary>Only counts down.</summary>
public class PowerUp_Test3 : PowerUp;
