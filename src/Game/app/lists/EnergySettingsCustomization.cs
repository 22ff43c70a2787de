namespace Sevens.App;

/// <summary>How energy comes back.</summary>
public sealed class EnergySettingsCustomization
{
    public float recoverSeconds;
    public float recoverCuantity;
}
