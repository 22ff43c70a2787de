using System.Text.Json.Serialization;

namespace Sevens.Engine;

/// <summary>
/// Something an animator can be in the middle of. It plays a clip, or is just a length of time.
/// What does not loop stays in its last pose until its end leads on.
/// </summary>
public sealed class AnimatorState
{
    private readonly float length;

    public required string Name { get; init; }

    /// <summary>What the state means to the game: "kick" is the moment when the ball leaves the foot.</summary>
    public string Tag { get; init; } = "";

    /// <summary>A movement of the body, by its name among the controller's clips.</summary>
    public string? Clip { get; init; }

    /// <summary>A movement of things on a canvas.</summary>
    [JsonIgnore]
    public PropertyClip? Properties { get; init; }

    /// <summary>Seconds that the clip takes at normal speed. Headless matches need no more than this of it.</summary>
    public float Length { get => Properties?.Length ?? length; init => length = value; }

    public float Speed { get; init; } = 1;
    public bool Loop { get; init; }

    /// <summary>The state that follows by itself; "&lt;back&gt;" is the loop that was current before.</summary>
    public string? End { get; init; }

    /// <summary>Seconds after which the end comes; without it the end comes with the clip's.</summary>
    public float Hold { get; init; }

    /// <summary>Share of the state's length in which it fades to its end.</summary>
    public float Fade { get; init; } = 0.1f;

    /// <summary>Other ways out, tested in this order before the end.</summary>
    public AnimatorTransition[] Exits { get; init; } = [];

    [JsonConverter(typeof(StateBehaviourReader))]
    public StateBehaviour[] Behaviours { get; init; } = [];

    /// <summary>Fixed hash of the name, for recordings.</summary>
    [JsonIgnore]
    public int Id { get; private set; }

    internal int Number { get; private set; }
    internal string? ClipName => Clip ?? Properties?.Name;
    internal Clip? Movement { get; set; }
    internal AnimatorTransition[] AllExits { get; private set; } = [];

    /// <summary>Seconds of one run at the state's own speed.</summary>
    internal double RunLength => Length / Speed;

    internal double EndTime => (Hold > 0 ? Hold : Length) / Speed;

    internal void Prepare(int number)
    {
        Number = number;
        Id = Ciphers.Hash(Name);
        AllExits = End == null ? Exits : [.. Exits, new AnimatorTransition { To = End, AtEnd = true, Fade = Fade }];
    }
}
