using System.Text.Json;

namespace Sevens.Engine;

/// <summary>
/// Localization: every player-facing text by key. Keys are sensitive to case and spaces. The files are "content/Texts/en.json"
/// and so on.
/// </summary>
public static class Texts
{
    /// <summary>Preference key of the chosen language.</summary>
    public const string LanguageKey = "interface language";

    private static readonly GameSlot<Choice> choice = new(() => new Choice());

    /// <summary>English, Spanish, Portuguese, Polish, French, German.</summary>
    public static IReadOnlyList<string> Languages { get; } = ["en", "es", "pt", "pl", "fr", "de"];

    /// <summary>Raised when the language changes. Labels with a key update themselves; use this for texts composed in code.</summary>
    public static event Action? LanguageChanged { add => choice.Value.Changed += value; remove => choice.Value.Changed -= value; }

    /// <summary>The current language, one of <see cref="Languages"/>. Setting it saves the choice.</summary>
    public static string Language
    {
        get => choice.Value.Language;
        set
        {
            if (!Languages.Contains(value))
                throw new ArgumentException($"There are no texts in \"{value}\". The languages are {string.Join(", ", Languages)}.");
            Preferences.SetText(LanguageKey, value);
            choice.Value.ChangeTo(value);
        }
    }

    /// <summary>The localized text. A missing key is logged once and returned as the text, so that it shows on screen.</summary>
    public static string Get(string key) => Get(key, Language);

    public static string Get(string key, string language)
    {
        if (choice.Value.In(language).TryGetValue(key, out string? text))
            return text;
        Log.Once($"There is no text \"{key}\" in \"{language}\".");
        return key;
    }

    private sealed class Choice
    {
        private readonly Dictionary<string, Dictionary<string, string>> tables = [];

        public event Action? Changed;

        public string Language { get; private set; } = Languages.FirstOrDefault(code => code == Preferences.GetText(LanguageKey)) ?? Languages[0];

        public Dictionary<string, string> In(string language)
        {
            if (!tables.TryGetValue(language, out var table))
                tables[language] = table = Read(language);
            return table;
        }

        public void ChangeTo(string language)
        {
            if (language == Language)
                return;
            Language = language;
            foreach (var label in Game.Current.Objects.OfKind(typeof(Label)))
                ((Label)label).Translate();
            Changed?.Invoke();
        }

        private static Dictionary<string, string> Read(string language) =>
            Resources.Load<TextFile>($"Texts/{language}") is { } file ? JsonSerializer.Deserialize<Dictionary<string, string>>(file.Text)! : [];
    }
}
