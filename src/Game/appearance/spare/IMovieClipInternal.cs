namespace Sevens.Appearance;

/// <summary>The backend of a <see cref="MovieClip"/>. Operations that a backend does not support keep the defaults here.</summary>
public interface IMovieClipInternal
{
    string GetCurrentSequence() => "";

    bool GetVisible();

    void SetVisible(bool visible);

    /// <param name="allowRestart">Asks for a restart if the sequence is already playing; both backends ignore it.</param>
    void setSequence(string animationName, bool loop, bool allowRestart);

    void gotoAndPlay(uint frameNumber) { }

    bool IsCurrentSequenceComplete();

    bool IsSequenceComplete(string sequenceName) => false;

    bool hasSequence(string sequenceName) => false;

    void FaceRight() { }

    void FaceLeft() { }

    /// <summary>Number of frames in the current sequence.</summary>
    uint CantFrames() => 1;

    IReadOnlyCollection<string> getSequences() => [];

    SceneObject GetSceneObject();

    void PauseAnimation();

    void ResumeAnimation();

    float GetNormalizedTime() => 1;

    // ---- operations of frame-based clips, which neither backend supports

    uint GetCurrentFrame() => 1;

    uint GetNumFrames() => 1;

    void gotoAndStop(uint frameNumber) { }

    void setSymbol(string symbolId, string symbolValue, bool permanent, List<string>? extraValuesToKeep) { }

    void tintSymbol(string symbolId) { }

    void AdjustColor(string symbolId, float hueOffset, float saturationAdjustment, float brightnessAdjustment, bool skipInvisibleObjects, List<string>? onlyObjectsWithTheseRootInstances) { }

    void CacheSymbols(string symbolId) { }

    void DontPlayAutomatically() { }

    void EnableMovieClip() { }

    void DisableOnAwake() { }

    void DebugMC() { }
}
