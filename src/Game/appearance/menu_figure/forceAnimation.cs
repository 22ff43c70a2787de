namespace Sevens.Appearance;

/// <summary>Keeps the footballer of a menu in one movement.</summary>
public sealed class forceAnimation : Component
{
    /// <summary>A state of his animator.</summary>
    public string animation = "";

    protected override void OnFirstFrame() => Animate();

    public void Animate() => Object.Get<InstantiateTPose>()!.animator.FadeTo(animation);
}
