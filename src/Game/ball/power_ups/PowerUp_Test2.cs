namespace Sevens.Balls;

/// <summary>Only counts down.</summary>
public class PowerUp_Test2 : PowerUp;
