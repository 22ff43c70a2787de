using System.Text.Json;

namespace Sevens.Engine;

/// <summary>The look that all screens share: colours, text sizes and effects by name, from "content/UI/style.json".</summary>
public static class Style
{
    /// <summary>Canvas units by which a pressed button sinks onto its studs.</summary>
    private const float ButtonSink = 7;

    private static readonly GameSlot<Table> table = new(() => new Table());

    /// <summary>A colour by its name, such as "sun", or by "#rrggbb".</summary>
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

    /// <summary>Font size in canvas units of "note", "text", "button", "title", "score" or "shout".</summary>
    public static float TextSize(string name) => table.Value.TextSizes[name];

    /// <summary>Outline and shadow of "title", "shout" or "on match".</summary>
    public static TextEffect TextEffect(string name) => table.Value.TextEffects[name];

    /// <summary>The state sprites of a control whose normal sprite is this one, such as "button" or "row_own".</summary>
    public static ControlLook Look(string piece) => table.Value.LookOf(piece);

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

        public ControlLook LookOf(string piece)
        {
            if (!looks.TryGetValue(piece, out var look))
                looks[piece] = look = ReadLook(piece);
            return look;
        }

        private TextEffect ReadEffect(JsonElement effect)
        {
            var shadow = effect.GetProperty("shadow");
            return new TextEffect(effect.GetProperty("outline").GetSingle(), Colors[effect.GetProperty("outline colour").GetString()!],
                new Vector2(shadow[0].GetSingle(), -shadow[1].GetSingle()), Colors[effect.GetProperty("shadow colour").GetString()!]);
        }

        // style.json lists each control with the sprites of all its states; the given sprite may be any of them.
        private ControlLook ReadLook(string piece)
        {
            var normal = Resources.Need<Sprite>("UI/" + piece);
            foreach (var control in controls.EnumerateObject())
            {
                if (control.Value.ValueKind == JsonValueKind.Object && control.Value.EnumerateObject().Any(state => state.Value.GetString() == piece))
                {
                    return new ControlLook(normal, Piece(control.Value, "focused"), Piece(control.Value, "pressed or chosen"), Piece(control.Value, "disabled"))
                    {
                        Sink = control.Name.EndsWith("button", StringComparison.Ordinal) ? ButtonSink : 0,
                    };
                }
            }

            return new ControlLook(normal);
        }

        private static Sprite? Piece(JsonElement states, string state) =>
            states.TryGetProperty(state, out var name) ? Resources.Need<Sprite>("UI/" + name.GetString()) : null;
    }
}
