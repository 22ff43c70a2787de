namespace Sevens.App;

/// <summary>Energy regeneration: <c>recoverCuantity</c> points every <c>recoverSeconds</c> seconds. From "content/IconsData/energySettings.json".</summary>
public sealed class EnergySettingsCustomization
{
    public float recoverSeconds;
    public float recoverCuantity;
}
