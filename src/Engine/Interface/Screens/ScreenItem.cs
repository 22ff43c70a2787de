using System.Text.Json;
using System.Text.Json.Serialization;

namespace Sevens.Engine;

/// <summary>
/// One thing on a screen, as the files in "content/Screens" have it. At most one of the members of the first group says
/// what is to be seen; a thing with none of them is a place that code fills.
/// </summary>
internal sealed record ScreenItem
{
    private static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
    };

    // ---- what it is

    /// <summary>A piece of "UI" that stretches, such as "panel".</summary>
    public string? Piece { get; init; }

    /// <summary>A picture, such as "Icons/play".</summary>
    public string? Sprite { get; init; }

    /// <summary>A figure that moves, such as "Coaches/coach_01".</summary>
    public string? Figure { get; init; }

    /// <summary>Words. With a key they only tell whoever reads the file what stands there in English.</summary>
    public string? Text { get; init; }

    /// <summary>A plain area; with a text, that of its letters.</summary>
    public string? Colour { get; init; }

    /// <summary>A bar that is filled so far.</summary>
    public float? Bar { get; init; }

    /// <summary>A slider that stands there. On a control of that kind it belongs to the control.</summary>
    public float? Slider { get; init; }

    /// <summary>A switch, on or off. On a control of that kind it belongs to the control.</summary>
    public bool? Switch { get; init; }

    /// <summary>So many pieces of paper, falling.</summary>
    public int? Confetti { get; init; }

    /// <summary>"down" or "across": a window that scrolls that way. Its one part is the template of its cards, placed where the first card lies.</summary>
    public string? List { get; init; }

    // ---- what it does

    /// <summary>By which code finds it. Without one it has the key of its text; a control has that of its first text.</summary>
    public string? Name { get; init; }

    /// <summary>"button", "slider", "switch" or "field": somebody can use it.</summary>
    public string? Control { get; init; }

    /// <summary>The focus begins here.</summary>
    public bool First { get; init; }

    public bool Disabled { get; init; }

    // ---- where

    /// <summary>Its upper left corner, from that of what it lies on.</summary>
    public float[] At { get; init; } = [0, 0];

    public float[] Size { get; init; } = [0, 0];

    /// <summary>The point of the screen that it keeps to when the screen is wider or higher than 16:9: 0, 1 for the upper left corner. It counts at the top of a file and in a full-screen group.</summary>
    public float[] Anchor { get; init; } = [0.5f, 0.5f];

    /// <summary>Degrees, clockwise.</summary>
    public float Turn { get; init; }

    public bool Mirror { get; init; }

    /// <summary>What lies on it and goes where it goes.</summary>
    public ScreenItem[] Parts { get; init; } = [];

    // ---- how

    /// <summary>Of a list without parts: another screen file whose one item is its card.</summary>
    public string? Card { get; init; }

    /// <summary>Of a list: cards side by side, across its scrolling direction.</summary>
    public int Columns { get; init; } = 1;

    /// <summary>Of a list: from one card to the next, to the right and downwards.</summary>
    public float[] Step { get; init; } = [0, 0];

    public string? Tint { get; init; }
    public float Alpha { get; init; } = 1;

    /// <summary>So much of it is seen, from below.</summary>
    public float Fill { get; init; } = 1;

    public string? Animation { get; init; }
    public string? Key { get; init; }

    /// <summary>For the {0} and {1} of the key's text, until the game knows better.</summary>
    public string[] Values { get; init; } = [];

    public string Font { get; init; } = "talk";
    public float Height { get; init; }

    /// <summary>"left", "centre" or "right".</summary>
    public string Align { get; init; } = "left";

    public string? Effect { get; init; }

    /// <summary>It breaks at the right edge; else it shrinks to fit.</summary>
    public bool Wraps { get; init; }

    public static ScreenItem[] ReadAll(string text) => JsonSerializer.Deserialize<ScreenItem[]>(text, format)!;
}
