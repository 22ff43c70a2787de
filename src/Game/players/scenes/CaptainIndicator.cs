namespace Sevens.Players;

/// <summary>The star over the captain of a human team.</summary>
internal static class CaptainIndicator
{
    public static void Register() => Resources.RegisterTemplate("UI/CaptainIndicator", root =>
    {
        // In the indicator's space, where z points down.
        root.Layer = Layers.Marker;
        root.Transform.LocalPosition = new Vector3(0, 0, -2.25f);
        root.Add<SpriteRenderer>(star =>
        {
            star.Sprite = Resources.Need<Sprite>("Icons/star_full");
            star.Size = new Vector2(0.34f);
            star.FacesCamera = true;
            star.Order = 9;
        });
    });
}
