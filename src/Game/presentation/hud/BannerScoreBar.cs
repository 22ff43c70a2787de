namespace Sevens.Presentation;

/// <summary>The score bar above the goal and half-time banners. The HUD has faded by then, so each time it copies the HUD's bar.</summary>
public sealed class BannerScoreBar : Component
{
    /// <summary>The HUD's two team plates and its clock.</summary>
    public SceneObject[] originals = [];

    /// <summary>The event with which the banner comes: one of <see cref="GameEvents"/>.</summary>
    public string occasion = "";

    private SceneObject[] copies = [];

    // Subscribes for its whole lifetime, because the HUD deactivates this object between goals.
    protected override void OnCreated() => EventManager.StartListening(occasion, CopyBar);

    protected override void OnDestroyed() => EventManager.StopListening(occasion, CopyBar);

    private void CopyBar(EventData data)
    {
        foreach (var copy in copies)
            copy.Destroy();
        copies = Array.ConvertAll(originals, original => original.Clone(Object));
    }
}
