namespace Sevens.Appearance;

/// <summary>The <see cref="MovieClip"/> backend for a cut-out <see cref="Figure"/>, such as a coach.</summary>
public sealed class SkeletalMovieClip(Figure skeletalAnimation) : IMovieClipInternal
{
    private const float fps = 30;

    // The component that draws it: the FigureRenderer in the world, or the Figure itself on a canvas.
    private readonly Component picture = skeletalAnimation.Object.Get<FigureRenderer>() ?? (Component)skeletalAnimation;

    public string GetCurrentSequence() => skeletalAnimation.Animation;

    public bool GetVisible() => picture.Enabled;

    public void SetVisible(bool visible) => picture.Enabled = visible;

    public void setSequence(string animationName, bool loop, bool allowRestart) => skeletalAnimation.Play(animationName, loop);

    public void gotoAndPlay(uint frameNumber) => skeletalAnimation.AnimationTime = frameNumber / fps;

    public bool IsCurrentSequenceComplete() => skeletalAnimation.IsCompleted;

    public bool hasSequence(string sequenceName) => getSequences().Contains(sequenceName);

    public uint CantFrames() => (uint)MathF.Round(skeletalAnimation.AnimationLength * fps);

    public IReadOnlyCollection<string> getSequences() => skeletalAnimation.Shape?.Animations ?? [];

    public SceneObject GetSceneObject() => skeletalAnimation.Object;

    public void PauseAnimation() => skeletalAnimation.Speed = 0;

    public void ResumeAnimation() => skeletalAnimation.Speed = 1;
}
