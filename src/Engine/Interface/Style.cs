using System.Text.Json;

namespace Sevens.Engine;

/// <summary>The look that all screens share: colours, text sizes and effects by name, from "content/UI/style.json".</summary>
public static class Style
{
    private static readonly GameSlot<Table> table = new(() => new Table());

    /// <summary>A colour by its name, such as "sun", or "#rrggbb".</summary>
    public static Color Color(string name) =>
        table.Value.Colors.TryGetValue(name, out var found) ? found : Engine.Color.Parse(name);

    public static bool TryColor(string name, out Color color)
    {
        if (table.Value.Colors.TryGetValue(name, out color))
            return true;
        if (!name.StartsWith('#') || name.Length is not (7 or 9))
            return false;
        color = Engine.Color.Parse(name);
        return true;
    }

    /// <summary>Height of "note", "text", "button", "title", "score" or "shout".</summary>
    public static float TextSize(string name) => table.Value.TextSizes[name];

    /// <summary>Edge and shadow for "title", "shout" or "on match".</summary>
    public static TextEffect TextEffect(string name) => table.Value.TextEffects[name];

    /// <summary>The pieces that show the states of a control, such as "button" or "list row".</summary>
    public static ControlLook Look(string control) => table.Value.LookOf(control);

    private sealed class Table
    {
        private readonly JsonElement controls;
        private readonly Dictionary<string, ControlLook> looks = [];

        public Table()
        {
            using var document = JsonDocument.Parse(Resources.Need<TextFile>("UI/style").Text);
            var root = document.RootElement;
            foreach (var entry in root.GetProperty("colours").EnumerateObject())
                Colors[entry.Name] = Engine.Color.Parse(entry.Value.GetString()!);
            foreach (var entry in root.GetProperty("text sizes").EnumerateObject())
            {
                if (entry.Value.ValueKind == JsonValueKind.Number)
                    TextSizes[entry.Name] = entry.Value.GetSingle();
            }

            foreach (var entry in root.GetProperty("text effects").EnumerateObject())
                TextEffects[entry.Name] = ReadEffect(entry.Value);
            controls = root.GetProperty("controls").Clone();
        }

        public Dictionary<string, Color> Colors { get; } = [];
        public Dictionary<string, float> TextSizes { get; } = [];
        public Dictionary<string, TextEffect> TextEffects { get; } = [];

        public ControlLook LookOf(string control)
        {
            if (!looks.TryGetValue(control, out var look))
                looks[control] = look = ReadLook(controls.GetProperty(control));
            return look;
        }

        private TextEffect ReadEffect(JsonElement effect)
        {
            var shadow = effect.GetProperty("shadow");
            return new TextEffect(effect.GetProperty("outline").GetSingle(), Colors[effect.GetProperty("outline colour").GetString()!],
                new Vector2(shadow[0].GetSingle(), -shadow[1].GetSingle()), Colors[effect.GetProperty("shadow colour").GetString()!]);
        }

        private static ControlLook ReadLook(JsonElement states) => new(
            Piece(states, "normal") ?? throw new InvalidDataException($"A control in style.json has no piece for \"normal\": {states}"),
            Piece(states, "focused"), Piece(states, "pressed or chosen") ?? Piece(states, "chosen"), Piece(states, "disabled") ?? Piece(states, "locked"));

        private static Sprite? Piece(JsonElement states, string state) =>
            states.TryGetProperty(state, out var name) ? Resources.Need<Sprite>("UI/" + name.GetString()) : null;
    }
}
