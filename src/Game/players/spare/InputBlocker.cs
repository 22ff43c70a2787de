/*
 * Each frame copies the renderer's enabled flag to a box collider on the same object, which is
 * found or added on the first frame.
 */
namespace Sevens.Players;

/// <summary>Enables its click-blocking collider only while its renderer is enabled.</summary>
public class InputBlocker : Component
{
    protected MeshRenderer? activeReference;
    protected BoxCollider bc = null!;

    protected override void OnFirstFrame()
    {
        activeReference = Object.Get<MeshRenderer>();
        bc = Object.Get<BoxCollider>() ?? Object.Add<BoxCollider>();
    }

    protected override void OnFrame()
    {
        // Without a renderer the collider keeps its state.
        if (activeReference != null)
            bc.Enabled = activeReference.Enabled;
    }
}
