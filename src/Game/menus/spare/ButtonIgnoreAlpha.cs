namespace Sevens.Menus;

/// <summary>Clicks count only on the fully opaque pixels of the image on its object.</summary>
public sealed class ButtonIgnoreAlpha : Component
{
    protected override void OnFirstFrame() => Object.Get<Image>()!.LeastAlpha = 1;
}
