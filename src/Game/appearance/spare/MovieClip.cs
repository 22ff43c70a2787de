namespace Sevens.Appearance;

/// <summary>
/// A common interface to 2D animations. It finds its backend (a figure or an animated sprite) on its object or descendants on
/// first use. Without one, calls do nothing and the next call searches again.
/// </summary>
public sealed class MovieClip : Component
{
    private const float Margin = 0.5f;

    private IMovieClipInternal? internalMc;
    private Camera? hideOutsideThisCamera;
    private bool userSetVisibility = true;
    private bool isOnScreen = true;

    public IMovieClipInternal? InternalMc => internalMc ??= setInternalMc();

    /// <summary>The name last passed to <see cref="setSequence"/>.</summary>
    public string GetCurrentSequenceName { get; private set; } = "";

    public bool IsFacingRight { get; private set; } = true;

    /// <summary>Whether it is drawn. Even when set to true, <see cref="HideOutsideThisCamera"/> may hide it.</summary>
    public bool Visible
    {
        get => InternalMc?.GetVisible() ?? false;
        set
        {
            userSetVisibility = value;
            UpdateVisibility();
        }
    }

    public string CurrentSequence => InternalMc?.GetCurrentSequence() ?? "";
    public bool isCurrentSequenceComplete => InternalMc?.IsCurrentSequenceComplete() ?? false;
    public float GetNormalizedTime => InternalMc?.GetNormalizedTime() ?? 0;
    public uint CantFrames => InternalMc?.CantFrames() ?? 0;
    public IReadOnlyCollection<string> getSequences => InternalMc?.getSequences() ?? [];

    /// <summary>Gets the object's movie clip, adding one if needed.</summary>
    public static MovieClip Create(SceneObject thing) => thing.Get<MovieClip>() ?? thing.Add<MovieClip>();

    public void setSequence(string animationName, bool loop = true, bool allowRestart = true)
    {
        InternalMc?.setSequence(animationName, loop, allowRestart);
        GetCurrentSequenceName = animationName;
    }

    public bool isSequenceComplete(string sequenceName) => InternalMc?.IsSequenceComplete(sequenceName) ?? false;

    public bool hasSequence(string sequenceName) => InternalMc?.hasSequence(sequenceName) ?? false;

    public void gotoAndPlay(uint frameNumber) => InternalMc?.gotoAndPlay(frameNumber);

    public void PauseAnimation() => InternalMc?.PauseAnimation();

    public void ResumeAnimation() => InternalMc?.ResumeAnimation();

    public bool traceInternal() => InternalMc != null;

    public static bool IsMultiresFromObject(SceneObject thing) => false;

    public uint currentFrame() => InternalMc?.GetCurrentFrame() ?? 0;

    public uint GetNumFrames() => InternalMc?.GetNumFrames() ?? 0;

    public void gotoAndStop(uint frameNumber) => InternalMc?.gotoAndStop(frameNumber);

    public void setSymbol(string symbolId, string symbolValue, bool permanent = false, List<string>? extraValuesToKeep = null) =>
        InternalMc?.setSymbol(symbolId, symbolValue, permanent, extraValuesToKeep);

    public void tintSymbol(string symbolId) => InternalMc?.tintSymbol(symbolId);

    public void AdjustColor(string symbolId, float hueOffset, float saturationAdjustment, float brightnessAdjustment, bool skipInvisibleObjects, List<string>? onlyObjectsWithTheseRootInstances) =>
        InternalMc?.AdjustColor(symbolId, hueOffset, saturationAdjustment, brightnessAdjustment, skipInvisibleObjects, onlyObjectsWithTheseRootInstances);

    public void CacheSymbols(string symbolId) => InternalMc?.CacheSymbols(symbolId);

    public void DontPlayAutomatically() => InternalMc?.DontPlayAutomatically();

    public void enableMovieClip() => InternalMc?.EnableMovieClip();

    public void DisableOnAwake() => InternalMc?.DisableOnAwake();

    public void DebugMC() => InternalMc?.DebugMC();

    public void FaceRight()
    {
        IsFacingRight = true;
        InternalMc?.FaceRight();
    }

    public void FaceLeft()
    {
        IsFacingRight = false;
        InternalMc?.FaceLeft();
    }

    /// <summary>Hides it while it is more than half a screen outside this camera's view.</summary>
    public void HideOutsideThisCamera(Camera? camera)
    {
        hideOutsideThisCamera = camera;
        UpdateVisibility();
    }

    protected override void OnFrame()
    {
        if (!hideOutsideThisCamera.Exists())
            return;
        var at = hideOutsideThisCamera.WorldToViewport(Transform.Position);
        bool isIn = at.X is >= -Margin and <= 1 + Margin && at.Y is > -Margin and <= 1 + Margin;
        if (isIn == isOnScreen)
            return;
        isOnScreen = isIn;
        UpdateVisibility();
    }

    // Disables only the renderer: this component must keep running to notice when it is back in view.
    private void UpdateVisibility() => InternalMc?.SetVisible(userSetVisibility && (hideOutsideThisCamera == null || isOnScreen));

    private IMovieClipInternal? setInternalMc()
    {
        if (Object.GetBelow<Figure>() is { } figure)
            return new SkeletalMovieClip(figure);
        if (Object.Get<Animator>() is { } own && Object.Get<SpriteRenderer>() is { } ownSprite)
            return new AnimatorMovieClip(own, ownSprite);
        return Object.GetBelow<Animator>() is { } animator && Object.GetBelow<SpriteRenderer>() is { } sprite ? new AnimatorMovieClip(animator, sprite) : null;
    }
}
