using System.Text.Json;

namespace Sevens.Engine;

public enum Weather { Normal, Rain, Snow }

/// <summary>
/// Lighting, sky, fog and weather of a stadium at one time of day, read from a file that the art scripts generate. Colours are
/// sRGB; light multipliers may exceed 1.
/// </summary>
public sealed class Mood
{
    /// <summary>Direction from the ground towards the sun.</summary>
    public Vector3 Sun { get; init; } = new(-0.55f, 0.9f, -0.5f);

    public float Strength { get; init; } = 1;

    /// <summary>The two toon tones: colour multipliers in the shade and (<c>Lit</c>) in the sun.</summary>
    public Vector3 Shade { get; init; } = new(0.5f, 0.47f, 0.66f);

    public Vector3 Lit { get; init; } = new(1.03f, 1, 0.95f);

    /// <summary>Light multiplier outside the boards; darker when floodlights light only the pitch.</summary>
    public Vector3 Around { get; init; } = Vector3.One;

    public Color SkyTop { get; init; } = Color.Parse("#1f7fe0");
    public Color SkyMiddle { get; init; } = Color.Parse("#5cb8f2");
    public Color SkyHorizon { get; init; } = Color.Parse("#c6eaf6");
    public Color Clouds { get; init; } = Color.White;
    public float Stars { get; init; }

    public Color Fog { get; init; } = Color.Parse("#c4e4f0");
    public float FogFrom { get; init; } = 150;
    public float FogTo { get; init; } = 700;
    public float MostFog { get; init; } = 0.6f;

    /// <summary>Floodlight brightness, 0 to 1.</summary>
    public float Floodlight { get; init; }

    public Weather Weather { get; init; }

    public static Mood Read(TextFile file)
    {
        using var said = JsonDocument.Parse(file.Text);
        var mood = said.RootElement;
        JsonElement sky = mood.GetProperty("sky"), fog = mood.GetProperty("fog");
        return new Mood
        {
            Sun = Triple(mood, "sun"), Strength = Number(mood, "strength"),
            Shade = Triple(mood, "shade"), Lit = Triple(mood, "lit"), Around = Triple(mood, "around"),
            SkyTop = Tone(sky, "top"), SkyMiddle = Tone(sky, "middle"), SkyHorizon = Tone(sky, "horizon"),
            Clouds = Tone(mood, "clouds"), Stars = Number(mood, "stars"),
            Fog = Tone(fog, "colour"), FogFrom = Number(fog, "from"), FogTo = Number(fog, "to"), MostFog = Number(fog, "most"),
            Floodlight = Number(mood, "floodlight"), Weather = Enum.Parse<Weather>(mood.GetProperty("weather").GetString()!, ignoreCase: true),
        };
    }

    private static float Number(JsonElement from, string name) => from.GetProperty(name).GetSingle();

    private static Color Tone(JsonElement from, string name) => Color.Parse(from.GetProperty(name).GetString()!);

    private static Vector3 Triple(JsonElement from, string name)
    {
        var three = from.GetProperty(name);
        return new Vector3(three[0].GetSingle(), three[1].GetSingle(), three[2].GetSingle());
    }
}
