namespace Sevens.Appearance;

/// <summary>
/// Adds an <see cref="InputBlocker"/> to each part of a movie clip with a given name, so that touches do not reach what is behind
/// it.
/// </summary>
public sealed class BlockersContainer : Component
{
    public string blockerName = "block_area";

    protected override void OnFirstFrame()
    {
        if (Object.Get<MovieClip>()?.InternalMc is { } clip)
            Block(clip.GetSceneObject());
    }

    private void Block(SceneObject part)
    {
        if (!part.Active)
            return;
        if (part.Name == blockerName && part.Get<InputBlocker>() == null)
            part.Add<InputBlocker>();
        for (int i = 0; i < part.Transform.ChildCount; i++)
            Block(part.Transform.ChildAt(i).Object);
    }
}
