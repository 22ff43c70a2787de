/*
 * Turns movie clip calls into operations on one animator and one sprite renderer. Playback and
 * progress go through the animator, while visibility and facing go through the renderer. It keeps
 * no state of its own, so queries read the two components directly.
 */
namespace Sevens.Appearance;

/// <summary>The <see cref="MovieClip"/> backend for a sprite driven by an animator.</summary>
public sealed class AnimatorMovieClip(Animator animator, SpriteRenderer renderer) : IMovieClipInternal
{
    public bool GetVisible() => renderer.Enabled;

    public void SetVisible(bool visible) => renderer.Enabled = visible;

    public void setSequence(string animationName, bool loop, bool allowRestart) => animator.FadeTo(animationName);

    public bool IsCurrentSequenceComplete() => animator.Progress > 1;

    public bool IsSequenceComplete(string sequenceName) => IsCurrentSequenceComplete();

    /// <summary>
    /// The sign of the width holds the facing: -2 becomes 2, and a repeated call changes nothing.
    /// </summary>
    public void FaceRight() => renderer.Size = renderer.Size with { X = MathF.Abs(renderer.Size.X) };

    public void FaceLeft() => renderer.Size = renderer.Size with { X = -MathF.Abs(renderer.Size.X) };

    public SceneObject GetSceneObject() => animator.Object;

    public void PauseAnimation() => animator.Speed = 0;

    public void ResumeAnimation() => animator.Speed = 1;

    public float GetNormalizedTime() => animator.Progress;
}
