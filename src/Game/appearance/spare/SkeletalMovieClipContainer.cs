/*
 * InstantiateAnimation creates the child that holds the figure, and SetSkeletonDataAsset then
 * gives that figure its shape.
 */
namespace Sevens.Appearance;

/// <summary>Builds a skeletal <see cref="MovieClip"/> below its object.</summary>
public class SkeletalMovieClipContainer : Component
{
    public string animationId = "";

    private Figure? skeletonAnimation;

    public FigureShape? SkDataAsset { get; set; }

    public void InstantiateAnimation()
    {
        // The clip looks up its backend on first use, so it can be added before the figure exists.
        MovieClip.Create(Object);
        var child = new SceneObject(animationId + "_SkeletonData", Object);
        skeletonAnimation = child.Add<Figure>();
        child.Add<FigureRenderer>();
    }

    public void SetSkeletonDataAsset()
    {
        skeletonAnimation ??= Object.GetBelow<Figure>()!;
        skeletonAnimation.Shape = SkDataAsset;
    }
}
