using System.Text.Json;
using System.Text.Json.Serialization;

namespace Sevens.Engine;

/// <summary>
/// One item of a JSON file in "content/Screens". At most one property of the first group sets its kind; an item with none is an
/// empty placeholder that code fills.
/// </summary>
internal sealed record ScreenItem
{
    private static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
    };

    // ---- kind

    /// <summary>A nine-sliced sprite from the "UI" folder, such as "panel".</summary>
    public string? Piece { get; init; }

    /// <summary>A sprite path, such as "Icons/play".</summary>
    public string? Sprite { get; init; }

    /// <summary>An animated figure, such as "Coaches/coach_01".</summary>
    public string? Figure { get; init; }

    /// <summary>A label's text. If <see cref="Key"/> is set, this is only an English hint for the reader of the file.</summary>
    public string? Text { get; init; }

    /// <summary>A plain rectangle of this colour; together with <see cref="Text"/>, the text colour.</summary>
    public string? Colour { get; init; }

    /// <summary>A progress bar with this fill, 0 to 1.</summary>
    public float? Bar { get; init; }

    /// <summary>A slider with this initial value. Under a parent that is a slider control, it becomes that control's track.</summary>
    public float? Slider { get; init; }

    /// <summary>A toggle with this initial state. Under a parent that is a switch control, it becomes that control's picture.</summary>
    public bool? Switch { get; init; }

    /// <summary>Falling confetti with this many pieces.</summary>
    public int? Confetti { get; init; }

    /// <summary>A scrolling list: "down" or "across". Its only child is the card template, positioned as the first card.</summary>
    public string? List { get; init; }

    // ---- behaviour

    /// <summary>The name that code looks up. Defaults to the text key, or for a control to the key of its first text.</summary>
    public string? Name { get; init; }

    /// <summary>Makes the item interactive: "button", "slider", "switch" or "field".</summary>
    public string? Control { get; init; }

    /// <summary>This control has the initial focus.</summary>
    public bool First { get; init; }

    public bool Disabled { get; init; }

    // ---- layout

    /// <summary>Its upper left corner relative to its parent's, in canvas units, y down.</summary>
    public float[] At { get; init; } = [0, 0];

    public float[] Size { get; init; } = [0, 0];

    /// <summary>
    /// The screen point that the item sticks to when the aspect ratio is not 16:9; (0, 1) is the upper left corner.
    /// Applies to top-level items and to the children of a full-screen group.
    /// </summary>
    public float[] Anchor { get; init; } = [0.5f, 0.5f];

    /// <summary>In place of the anchor's x: its left and right edges keep to these two points of the screen, so it stretches.</summary>
    public float[]? Between { get; init; }

    /// <summary>Of a plate with one text: it is only as wide as that text needs, and at most as wide as its size says.</summary>
    public bool Fits { get; init; }

    /// <summary>Rotation in degrees, clockwise.</summary>
    public float Turn { get; init; }

    public bool Mirror { get; init; }

    /// <summary>Child items.</summary>
    public ScreenItem[] Parts { get; init; } = [];

    // ---- options

    /// <summary>For a list: another screen file whose only item is the card template, in place of <see cref="Parts"/>.</summary>
    public string? Card { get; init; }

    /// <summary>For a list: number of cards side by side, across the scrolling direction.</summary>
    public int Columns { get; init; } = 1;

    /// <summary>For a list: distance from one card to the next, right and down, in canvas units.</summary>
    public float[] Step { get; init; } = [0, 0];

    public string? Tint { get; init; }
    public float Alpha { get; init; } = 1;

    /// <summary>Visible fraction of an image, filled from the bottom.</summary>
    public float Fill { get; init; } = 1;

    public string? Animation { get; init; }
    public string? Key { get; init; }

    /// <summary>Initial format arguments for {0} and {1} in the localized text.</summary>
    public string[] Values { get; init; } = [];

    public string Font { get; init; } = "talk";
    public float Height { get; init; }

    /// <summary>"left", "centre" or "right".</summary>
    public string Align { get; init; } = "left";

    public string? Effect { get; init; }

    /// <summary>Wraps the text at the right edge. A text that is still too wide shrinks.</summary>
    public bool Wraps { get; init; }

    /// <summary>Centres wrapped lines vertically; otherwise they begin at the top.</summary>
    public bool Middle { get; init; }

    public static ScreenItem[] ReadAll(string text) => JsonSerializer.Deserialize<ScreenItem[]>(text, format)!;
}
