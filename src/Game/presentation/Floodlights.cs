/*
 * Adds one glow sprite below the ground object for each entry of Places, faded by the mood's
 * floodlight value.
 */
namespace Sevens.Presentation;

/// <summary>Four sunflowers that light the pitch when the sun does not.</summary>
internal static class Floodlights
{
    private const float GlowSize = 34;

    /// <summary>
    /// Relative to the ground object, in pairs mirrored in x.
    /// </summary>
    public static readonly Vector3[] Places = [new(102, 38, 72), new(-102, 38, 72), new(104, 34, -56), new(-104, 34, -56)];

    public static void AddTo(SceneObject ground, Mood mood)
    {
        // At zero or below no glow objects are made at all.
        if (mood.Floodlight <= 0)
            return;
        foreach (var place in Places)
        {
            new SceneObject("Glow", ground) { Transform = { LocalPosition = place } }.Add<SpriteRenderer>(glow =>
            {
                glow.Sprite = Resources.Need<Sprite>("Effects/glow");
                glow.Size = new Vector2(GlowSize);
                glow.Color = Color.White.Faded(mood.Floodlight);
                glow.FacesCamera = glow.IsLight = true;
            });
        }
    }
}
