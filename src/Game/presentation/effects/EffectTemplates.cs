/*
 * Turns JSON plans into components on scene objects. Register ties names to callbacks that run
 * Build once a root object is handed over; Build looks the plan up under "effects" and passes it
 * to the private overload, which walks it and calls itself for nested parts. SetUp takes a
 * different section of the same file for the manager. Both read the root element that Read parses
 * and the slot holds.
 */
using System.Text.Json;

namespace Sevens.Presentation;

/// <summary>
/// Builds particle systems, trails and decals from "content/Match/effects.json". The power-up effects are registered as
/// templates under "PowerUpFxs".
/// </summary>
internal static class EffectTemplates
{
    private const string Source = "Match/effects";

    private static readonly GameSlot<JsonElement> file = new(Read);

    public static void Register()
    {
        // The loop variable is new in each round, so each callback keeps its own name although it
        // runs later.
        foreach (string name in new[] { "super_shoot_fx", "playerTrail1", "super_tackle_fx" })
            Resources.RegisterTemplate("PowerUpFxs/" + name, root => Build(root, name));
    }

    /// <summary>Loads the manager's durations and smoke interval from the file.</summary>
    public static void SetUp(EffectsManager manager) =>
        JsonRecord.Overwrite(manager, file.Value.GetProperty(nameof(EffectsManager)).GetRawText(), $"{Source}, {nameof(EffectsManager)}", strict: true);

    /// <summary>Adds an effect's components and child objects to an object.</summary>
    public static void Build(SceneObject it, string effect)
    {
        if (!file.Value.GetProperty("effects").TryGetProperty(effect, out var plan))
            throw new FormatException($"{Source} has no effect \"{effect}\".");
        Build(it, plan, effect);
    }

    private static void Build(SceneObject it, JsonElement plan, string effect)
    {
        // Properties are applied in the order of the file, and a repeated name is not merged:
        // "Trail" written twice adds two trails.
        foreach (var entry in plan.EnumerateObject())
        {
            switch (entry.Name)
            {
                case "at":
                    it.Transform.LocalPosition = ReadVector(entry.Value);
                    break;
                case "turn":
                    it.Transform.LocalEulerAngles = ReadVector(entry.Value);
                    break;
                case "parts":
                    // Parts follow the same rules as the root, so they can hold parts of their
                    // own; the effect's name goes along for error messages.
                    foreach (var part in entry.Value.EnumerateArray())
                        Build(new SceneObject("Part", it), part, effect);
                    break;
                default:
                    JsonRecord.Overwrite(Add(it, entry.Name, effect), entry.Value.GetRawText(), $"{Source}, {effect}, {entry.Name}", strict: true);
                    break;
            }
        }
    }

    private static Component Add(SceneObject it, string kind, string effect) => kind switch
    {
        nameof(ParticleSystem) => it.Add<ParticleSystem>(),
        nameof(Trail) => it.Add<Trail>(),
        nameof(Decal) => it.Add<Decal>(),
        _ => throw new FormatException($"{Source}, {effect}: there is no \"{kind}\". An effect has ParticleSystem, Trail, Decal, at, turn and parts."),
    };

    /// <summary>
    /// Numbers beyond the third are ignored, while a shorter array throws.
    /// </summary>
    private static Vector3 ReadVector(JsonElement numbers) => new(numbers[0].GetSingle(), numbers[1].GetSingle(), numbers[2].GetSingle());

    private static JsonElement Read()
    {
        using var document = JsonDocument.Parse(Resources.Need<TextFile>(Source).Text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        // The clone does not depend on the document, which is disposed on return; the bare root
        // element would throw when read later.
        return document.RootElement.Clone();
    }
}
