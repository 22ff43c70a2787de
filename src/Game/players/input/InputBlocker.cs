/*
 * Each frame copies the Enabled flag of the object's renderer to its box collider, which is added
 * if missing.
 */
namespace Sevens.Players;

/// <summary>Takes clicks only while its picture is drawn.</summary>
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
        // Without a renderer the collider keeps its own state.
        if (activeReference != null)
            bc.Enabled = activeReference.Enabled;
    }
}
