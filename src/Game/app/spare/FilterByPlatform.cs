namespace Sevens.App;

/// <summary>Hides its object unless it is meant for this build. Only <see cref="android"/> counts: it means "this build".</summary>
public sealed class FilterByPlatform : Component
{
    public bool android, ios;

    protected override void OnCreated() => Object.Active = android;
}
