/*
 * Walks everything that can catch the pointer from front to back and returns the first hit.
 * Canvases are searched through their object trees, the world by casting a ray from each camera.
 * Both searches refill a list kept per game slot on every call, so nothing is remembered between
 * calls.
 */
namespace Sevens.Engine;

/// <summary>Finds the frontmost object under a screen position.</summary>
public static class HitTest
{
    private static readonly GameSlot<List<Canvas>> canvases = new(() => []);
    private static readonly GameSlot<List<Camera>> cameras = new(() => []);

    /// <summary>The topmost object that catches the pointer. Tests canvases, then colliders seen by a camera, then backdrop canvases.</summary>
    /// <param name="pixel">From the lower left corner.</param>
    public static SceneObject? At(Vector2 pixel) => OnCanvas(pixel, backdrops: false) ?? InWorld(pixel) ?? OnCanvas(pixel, backdrops: true);

    private static SceneObject? OnCanvas(Vector2 pixel, bool backdrops)
    {
        var list = canvases.Value;
        CanvasPainter.ListCanvases(list);
        for (int i = list.Count - 1; i >= 0; i--)
        {
            var above = list[i].Object.Parent;
            // Topmost only looks from the canvas downwards, so fading and masks of the objects
            // above a nested canvas have to be tested here.
            if (list[i].IsBackdrop != backdrops || CanvasGroup.AlphaAbove(above) <= 0 || !list[i].IgnoresMasks && CanvasPainter.MaskedArea(above)?.Contains(pixel) == false)
                continue;
            if (Topmost(list[i].Object, pixel) is { } found)
                return found;
        }

        return null;
    }

    // Reverse drawing order: last child first, and children before their parent.
    private static SceneObject? Topmost(SceneObject it, Vector2 pixel)
    {
        // A fully faded group takes its whole subtree out of the search, as does a mask that the
        // point lies outside of.
        if (it.Get<CanvasGroup>() is { Enabled: true, Alpha: <= 0 })
            return null;
        var place = (RectTransform)it.Transform;
        if (it.Get<Mask>() is { Enabled: true } && !CanvasPainter.ScreenArea(place).Contains(pixel))
            return null;
        for (int i = place.ChildCount - 1; i >= 0; i--)
        {
            var child = place.ChildAt(i).Object;
            // A nested canvas is left out here because OnCanvas tests canvases one by one, in
            // their own order.
            if (child.Shown && child.Get<Canvas>() == null && Topmost(child, pixel) is { } found)
                return found;
        }

        foreach (var component in it.Components)
        {
            if (component is Graphic { CatchesPointer: true, Enabled: true } graphic && graphic.IsHitAt(Flat(place.ToLocal(new Vector3(pixel, 0)))))
                return it;
        }

        return null;
    }

    private static SceneObject? InWorld(Vector2 pixel)
    {
        var list = cameras.Value;
        list.Clear();
        Scenes.FindAll(list);
        // Highest Order first; a camera whose ray hits nothing lets the next one try.
        list.Sort(static (a, b) => b.Order - a.Order);
        var point = pixel / Game.Current.Interface.ScreenSize;
        foreach (var camera in list)
        {
            var view = camera.Viewport;
            if (!camera.Enabled || camera.Target != null || !view.Contains(point))
                continue;
            // The ray needs a point relative to the viewport: with X 0.5 and width 0.5, a screen
            // share of 0.75 becomes (0.75 - 0.5) / 0.5 = 0.5, the middle.
            var (from, direction) = camera.RayThrough((point - new Vector2(view.X, view.Y)) / view.Size);
            if (Physics.Raycast(from, direction, camera.Far, camera.Layers, out var hit))
                return hit.Collider.Object;
        }

        return null;
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
