namespace Sevens.Presentation;

/// <summary>The halos of the four floodlights, and their fake shadows.</summary>
internal static class Floodlights
{
    private const float HaloSize = 80;

    /// <summary>Metres by which the halo hangs before the mast, so that it also lies over the lamps and their petals.</summary>
    private const float BeforeMast = 7;

    private const float ReachOfShadows = 4.8f;

    public static readonly Vector3[] Places = [new(102, 38, 72), new(-102, 38, 72), new(104, 34, -56), new(-104, 34, -56)];

    public static void AddTo(SceneObject ground, Mood mood)
    {
        if (mood.Floodlight <= 0)
            return;
        foreach (var place in Places)
        {
            var lamp = new SceneObject("Halo", ground) { Transform = { LocalPosition = place - Vector3.Normalize(place.Flat()) * BeforeMast } };
            lamp.Add<lightKv>().lightType = lightKv.LightType.artificial;
            lamp.Add<SpriteRenderer>(halo =>
            {
                halo.Sprite = Resources.Need<Sprite>("Effects/halo");
                halo.Size = new Vector2(HaloSize);
                halo.Color = Color.White.Faded(mood.Floodlight);
                halo.FacesCamera = halo.IsLight = true;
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
            new SceneObject("FloodlitShadow", man.modelTransform.Object).Add<Decal>(shadow =>
            {
                shadow.Sprite = Resources.Need<Sprite>("Effects/shadow-floodlit");
                shadow.Size = new Vector2(ReachOfShadows);
                shadow.IsShadow = true;
            });
        }
    }
}
