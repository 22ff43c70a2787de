using System.Text.Json.Serialization;

namespace Sevens.Engine;

/// <summary>
/// A state of an animator: plays a clip, or only waits for its length. A non-looping state holds its last pose until a transition
/// leaves it.
/// </summary>
public sealed class AnimatorState
{
    private readonly float length;

    public required string Name { get; init; }

    /// <summary>Label for gameplay code: "kick" marks the moment when the ball leaves the foot.</summary>
    public string Tag { get; init; } = "";

    /// <summary>Name of a skeletal clip in the controller's clip set.</summary>
    public string? Clip { get; init; }

    /// <summary>Keyframe animation of UI properties.</summary>
    [JsonIgnore]
    public PropertyClip? Properties { get; init; }

    /// <summary>Clip duration in seconds at speed 1.</summary>
    public float Length { get => Properties?.Length ?? length; init => length = value; }

    public float Speed { get; init; } = 1;
    public bool Loop { get; init; }

    /// <summary>The state that follows automatically; "&lt;back&gt;" returns to the last looping state.</summary>
    public string? End { get; init; }

    /// <summary>Seconds until the transition to <see cref="End"/>; 0 uses the clip's length.</summary>
    public float Hold { get; init; }

    /// <summary>Duration of the cross-fade to <see cref="End"/>, as a fraction of this state's length.</summary>
    public float Fade { get; init; } = 0.1f;

    /// <summary>Other transitions, tested in this order before <see cref="End"/>.</summary>
    public AnimatorTransition[] Exits { get; init; } = [];

    [JsonConverter(typeof(StateBehaviourReader))]
    public StateBehaviour[] Behaviours { get; init; } = [];

    /// <summary>Stable hash of the name, stored in replays.</summary>
    [JsonIgnore]
    public int Id { get; private set; }

    internal int Number { get; private set; }
    internal string? ClipName => Clip ?? Properties?.Name;
    internal Clip? SkeletalClip { get; set; }
    internal AnimatorTransition[] AllExits { get; private set; } = [];

    /// <summary>Duration of one play-through in seconds, at the state's speed.</summary>
    internal double RunLength => Length / Speed;

    internal double EndTime => (Hold > 0 ? Hold : Length) / Speed;

    internal void Prepare(int number)
    {
        Number = number;
        Id = Ciphers.Hash(Name);
        AllExits = End == null ? Exits : [.. Exits, new AnimatorTransition { To = End, AtEnd = true, Fade = Fade }];
    }
}
