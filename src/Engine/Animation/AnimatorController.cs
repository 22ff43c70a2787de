using System.Text.Json;
using System.Text.Json.Serialization;

namespace Sevens.Engine;

/// <summary>
/// Definition of an animation state machine: states, transitions and parameters, shared by many animators. Written in code or as
/// JSON with the same names. Every name in it is validated before first use.
/// </summary>
public sealed class AnimatorController
{
    /// <summary>Transition target that returns to the last looping state.</summary>
    public const string Back = "<back>";

    private const string AnyState = "any state";

    internal static readonly AnimatorController None = new() { Name = "none", States = [new AnimatorState { Name = "" }] };

    private static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        IncludeFields = true,
    };

    private readonly Dictionary<string, AnimatorState> byName = [];
    private readonly Dictionary<int, AnimatorState> byId = [];
    private readonly Dictionary<string, int> parameters = [];
    private readonly List<ParameterKind> kinds = [];
    private bool isReady;

    [JsonIgnore]
    public string Name { get; set; } = "";

    /// <summary>The skeletal clips that the states refer to. In JSON this is a resource path.</summary>
    [JsonConverter(typeof(ClipSetReader))]
    public ClipSet? Clips { get; init; }

    public string[] Triggers { get; init; } = [];
    public string[] Bools { get; init; } = [];
    public string[] Ints { get; init; } = [];
    public string[] Floats { get; init; } = [];

    /// <summary>The first one is the initial state.</summary>
    public required AnimatorState[] States { get; init; }

    /// <summary>Any-state transitions, tested in this order before the current state's own.</summary>
    public AnimatorTransition[] Any { get; init; } = [];

    /// <summary>Named lists of states that code picks by index, such as standing, walking, jogging and running.</summary>
    public Dictionary<string, Dictionary<string, string[]>> Lists { get; init; } = [];

    internal int ParameterCount => kinds.Count;

    public static AnimatorController Load(ResourceFile file)
    {
        try
        {
            var controller = JsonSerializer.Deserialize<AnimatorController>(file.ReadText(), format)!;
            controller.Name = file.Path;
            controller.Prepare();
            return controller;
        }
        catch (Exception exception) when (exception is JsonException or FormatException)
        {
            throw new InvalidDataException($"The animator controller \"{file.Path}\" can't be read: {exception.Message}", exception);
        }
    }

    /// <summary>
    /// Declares states that the game needs from a controller. Loading the controller then fails with a list of all that are
    /// missing, so that a wrong name shows at start-up and not in the 80th minute.
    /// </summary>
    /// <param name="tag">The tag that these states must have; "" for none.</param>
    public static void Expect(string path, string tag, params string[] states) => Game.Current.Animators.Expected.Add((path, tag, states));

    internal AnimatorState? Find(string name) => byName.GetValueOrDefault(name);

    internal AnimatorState? Find(int id) => byId.GetValueOrDefault(id);

    /// <summary>Index of the parameter, or -1.</summary>
    internal int Find(string parameter, ParameterKind kind) =>
        parameters.TryGetValue(parameter, out int number) && kinds[number] == kind ? number : -1;

    internal bool IsTrigger(int parameter) => kinds[parameter] == ParameterKind.Trigger;

    /// <summary>Resolves and validates all names. Only the first call does any work.</summary>
    internal AnimatorController Prepare()
    {
        if (isReady)
            return this;
        var missing = new List<string>();
        AddParameters(Triggers, ParameterKind.Trigger);
        AddParameters(Bools, ParameterKind.Bool);
        AddParameters(Ints, ParameterKind.Int);
        AddParameters(Floats, ParameterKind.Float);
        for (int i = 0; i < States.Length; i++)
        {
            var state = States[i];
            state.Prepare(i);
            if (state.Clip != null)
                CheckClip(state, missing);
            if (!byName.TryAdd(state.Name, state) || !byId.TryAdd(state.Id, state))
                missing.Add($"a name of its own for state {i}, \"{state.Name}\"");
        }

        foreach (var state in States)
        {
            foreach (var transition in state.AllExits)
                Prepare(transition, $"\"{state.Name}\"", missing);
        }

        foreach (var transition in Any)
            Prepare(transition, AnyState, missing);
        foreach (var (list, sides) in Lists)
        {
            foreach (string name in sides.Values.SelectMany(names => names).Where(name => !byName.ContainsKey(name)))
                missing.Add($"state \"{name}\" (in the list \"{list}\")");
        }

        foreach (var (_, tag, names) in Game.Current.Animators.Expected.Where(expected => expected.Path == Name))
        {
            foreach (string name in names.Where(name => Find(name)?.Tag != tag))
                missing.Add(byName.ContainsKey(name) ? $"the tag \"{tag}\" on \"{name}\"" : $"state \"{name}\"");
        }

        if (missing.Count > 0)
            throw new InvalidDataException($"The animator controller \"{Name}\" lacks {string.Join(", ", missing.Distinct())}.");
        isReady = true;
        return this;
    }

    // The clip must be as long as the state, or the ball would leave before or after the foot hits it.
    private void CheckClip(AnimatorState state, List<string> missing)
    {
        if (Clips?.Find(state.Clip!) is not { } clip)
            missing.Add($"clip \"{state.Clip}\"");
        else if (MathF.Abs(clip.Length - state.Length) > 0.5f / ClipSet.PosesPerSecond)
            missing.Add($"a clip of {state.Length} s for \"{state.Name}\" (\"{clip.Name}\" takes {clip.Length} s)");
        else
            state.SkeletalClip = clip;
    }

    private void AddParameters(string[] names, ParameterKind kind)
    {
        foreach (string name in names)
        {
            parameters.Add(name, kinds.Count);
            kinds.Add(kind);
        }
    }

    private void Prepare(AnimatorTransition transition, string from, List<string> missing)
    {
        transition.Target = Find(transition.To);
        if (transition.Target == null && (transition.To != Back || from == AnyState))
            missing.Add($"state \"{transition.To}\" (after {from})");
        if (transition.Tag != null && !Array.Exists(States, state => state.Tag == transition.Tag))
            missing.Add($"tag \"{transition.Tag}\" (on the way to \"{transition.To}\")");
        transition.Tests = transition.If == null ? [] : Array.ConvertAll(transition.If.Split('&'), text => ParameterTest.Parse(text, name =>
        {
            if (parameters.TryGetValue(name, out int number))
                return number;
            missing.Add($"parameter \"{name}\" (on the way to \"{transition.To}\")");
            return 0;
        }));
    }
}

internal sealed class ClipSetReader : JsonConverter<ClipSet>
{
    public override ClipSet Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Resources.Need<ClipSet>(reader.GetString()!);

    public override void Write(Utf8JsonWriter writer, ClipSet value, JsonSerializerOptions options) => throw new NotSupportedException();
}
