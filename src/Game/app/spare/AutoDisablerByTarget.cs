namespace Sevens.App;

/// <summary>Hides its object in builds that it is not meant for.</summary>
public sealed class AutoDisablerByTarget : Component
{
    public bool qorAvailable;
    public bool steamAvailable;

    /// <summary>Means "in this build": it is the only flag that counts.</summary>
    public bool androidAvailable;

    protected override void OnCreated() => HideIfForeign();

    protected override void OnEnabled() => HideIfForeign();

    private void HideIfForeign()
    {
        if (!androidAvailable)
            Object.Active = false;
    }
}
