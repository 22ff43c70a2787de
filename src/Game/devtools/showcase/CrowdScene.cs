/*
 * Builds the bare ground and sets the crowd's excitement by hand, so that the stand shows the mood
 * of a goal although no match runs.
 */
namespace Sevens.Showcase;

/// <summary>The stand of the home fans after a goal.</summary>
internal static class CrowdScene
{
    public static void Build(SceneBuilder scene)
    {
        Studio.AddCamera(scene, new Vector3(-64.5f, 6, 44.5f), new Vector3(-60.6f, 3.75f, 56.5f), 27);
        var place = scene.Add("Place");
        Ground.AddTo(place, "EstadioMediodia").SetFans(Color.Parse("#e0222e"), Color.Parse("#74c0ee"));
        // Switched off, so that the excitement set below stays as given.
        place.Child("Ground")!.Get<Cheering>()!.Enabled = false;
        foreach (string name in new[] { "People", "Guests" })
            place.Child("Ground/" + name)!.Get<Crowd>()!.Excitement = new Vector3(0, 1, 0.1f);
    }
}
