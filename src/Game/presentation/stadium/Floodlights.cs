namespace Sevens.Presentation;

/// <summary>The glow sprites of the four floodlights, and their fake shadows.</summary>
internal static class Floodlights
{
    private const float GlowSize = 34;
    private const float ReachOfShadows = 4.8f;

    public static readonly Vector3[] Places = [new(102, 38, 72), new(-102, 38, 72), new(104, 34, -56), new(-104, 34, -56)];

    public static void AddTo(SceneObject ground, Mood mood)
    {
        if (mood.Floodlight <= 0)
            return;
        foreach (var place in Places)
        {
            var lamp = new SceneObject("Glow", ground) { Transform = { LocalPosition = place } };
            lamp.Add<lightKv>().lightType = lightKv.LightType.artificial;
            lamp.Add<SpriteRenderer>(glow =>
            {
                glow.Sprite = Resources.Need<Sprite>("Effects/glow");
                glow.Size = new Vector2(GlowSize);
                glow.Color = Color.White.Faded(mood.Floodlight);
                glow.FacesCamera = glow.IsLight = true;
            });
        }
    }

    /// <summary>Gives everybody a decal with four floodlight shadows.</summary>
    public static void LayShadows()
    {
        var people = new List<Human>();
        Scenes.FindAll(people);
        foreach (var man in people)
        {
            new SceneObject("FloodlitShadow", man.Object).Add<Decal>(shadow =>
                (shadow.Sprite, shadow.Size, shadow.IsShadow) = (Resources.Need<Sprite>("Effects/shadow-floodlit"), new Vector2(ReachOfShadows), true));
        }
    }
}
