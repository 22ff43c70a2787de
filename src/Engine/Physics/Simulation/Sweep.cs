namespace Sevens.Engine;

/// <summary>
/// A sphere cast that finds the time of impact by conservative advancement. Each iteration advances to the tangent plane at the
/// nearest point; a convex shape lies wholly behind that plane, so nothing is skipped.
/// </summary>
/// <param name="Ground">Recently touched faces, whose seams are ignored.</param>
internal readonly record struct Sweep(Vector3 From, Vector3 Velocity, float Radius, SmoothGround? Ground = null)
{
    /// <summary>Contact tolerance in metres. The sweep aims to stop half of it short of the surface.</summary>
    public const float Skin = 0.0005f;

    private const int MostJumps = 64;

    /// <param name="time">In: the time limit. Out: the time of impact, if there is one.</param>
    public bool Meets(Collider collider, ref float time, out Vector3 normal)
    {
        if (collider is not MeshCollider mesh)
            return MeetsPart(collider, ref time, out normal);
        bool found = false;
        normal = default;
        foreach (ref readonly var triangle in mesh.Parts)
        {
            if (MeetsPart(triangle, ref time, out var away))
                (found, normal) = (true, away);
        }

        return found;
    }

    private bool MeetsPart<T>(T part, ref float time, out Vector3 normal) where T : ISurface
    {
        float now = 0;
        normal = default;
        for (int i = 0; i < MostJumps && now <= time; i++)
        {
            var at = From + Velocity * now;
            float gap = part.Distance(at, out normal) - Radius;
            float approach = -Vector3.Dot(Velocity, normal);
            if (approach < 1e-6f)
                return false;
            if (gap < Skin)
            {
                if (Ground?.IsSeam(at, Velocity, normal, at - normal * (Radius + gap), Radius) == true)
                    return false;
                time = now;
                return true;
            }

            now += (gap - Skin / 2) / approach;
        }

        return false;
    }
}
