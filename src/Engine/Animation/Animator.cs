namespace Sevens.Engine;

/// <summary>
/// Plays the states of a controller: a clock that decides when the ball leaves the foot, with or without a picture.
/// During a timed fade the old state stays the current one until the fade ends.
/// </summary>
public sealed class Animator : Component
{
    public AnimatorController? Controller { get; set; }

    /// <summary>How fast time passes for it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes on in the pause.</summary>
    public bool RealTime { get; set; }

    /// <summary>Fixed hash of the current state's name.</summary>
    [NotCopied]
    public int StateId { get; }

    public string StateName => "";
    public float StateLength => 0;

    /// <summary>Shares of the state's length, whole loops included.</summary>
    public float Progress => 0;

    public float ClipLength => 0;
    public int ClipCount => 0;
    public string ClipName => "";

    /// <param name="fade">Share of the length of the state that is left.</param>
    /// <param name="startAt">Share of the new state's length.</param>
    public void FadeTo(string state, float fade = 0, float? startAt = null) { }

    public void FadeTo(int stateId, float fade = 0, float? startAt = null) { }

    public bool HasTag(string tag) => false;

    public bool IsIn(string state) => false;

    public bool HasState(string state) => false;

    public void SetBool(string name, bool value) { }

    public void SetInt(string name, int value) { }

    public void SetFloat(string name, float value) { }

    public bool GetBool(string name) => false;

    public int GetInt(string name) => 0;

    public float GetFloat(string name) => 0;

    public void SetTrigger(string name) { }

    public void ClearTrigger(string name) { }
}
