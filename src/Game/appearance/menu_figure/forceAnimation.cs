namespace Sevens.Appearance;

/// <summary>Starts a given animation on the menu's footballer.</summary>
public sealed class forceAnimation : Component
{
    /// <summary>Name of the animator state.</summary>
    public string animation = "";

    protected override void OnFirstFrame() => Animate();

    public void Animate() => Object.Get<InstantiateTPose>()!.animator.FadeTo(animation);
}
