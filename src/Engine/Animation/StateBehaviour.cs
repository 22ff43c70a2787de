using System.Text.Json;
using System.Text.Json.Serialization;

namespace Sevens.Engine;

/// <summary>
/// Callbacks for an animator entering or leaving a state. Each animator has its own copy, so it may keep state. Controller files
/// refer to it by class name after <see cref="Register{T}"/>.
/// </summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator) { }

    public virtual void OnLeave(Animator animator) { }

    public static void Register<T>() where T : StateBehaviour => Game.Current.Animators.Behaviours[typeof(T).Name] = typeof(T);

    internal StateBehaviour Copy() => (StateBehaviour)MemberwiseClone();
}

/// <summary>Reads {"ClassName": {"publicField": 1}}.</summary>
internal sealed class StateBehaviourReader : JsonConverter<StateBehaviour[]>
{
    public override StateBehaviour[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var behaviours = new List<StateBehaviour>();
        foreach (var (name, settings) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(ref reader, options)!)
        {
            if (!Game.Current.Animators.Behaviours.TryGetValue(name, out var kind))
                throw new JsonException($"There is no state behaviour \"{name}\". Was it registered?");
            behaviours.Add((StateBehaviour)settings.Deserialize(kind, options)!);
        }

        return [.. behaviours];
    }

    public override void Write(Utf8JsonWriter writer, StateBehaviour[] value, JsonSerializerOptions options) => throw new NotSupportedException();
}
