namespace Sevens.Connection;

/// <summary>
/// Chooses the team of the first lesson from the country of the player's IP address. It runs on a first run,
/// and only when "content/settings.json" names a geolocation service.
/// </summary>
public sealed class GeoData : Component
{
    private const string DefaultTeam = "Argentina";

    private static readonly Dictionary<string, string> teams = new()
    {
        ["AR"] = "Argentina", ["AT"] = "Austria", ["AU"] = "Australia", ["BE"] = "Belgica", ["BG"] = "Bulgaria", ["BO"] = "Bolivia",
        ["BR"] = "Brasil", ["CA"] = "Canada", ["CG"] = "Congo", ["CH"] = "Suiza", ["CL"] = "Chile", ["CN"] = "China",
        ["CO"] = "Colombia", ["CR"] = "Costa Rica", ["DE"] = "Alemania", ["DK"] = "Dinamarca", ["EC"] = "Ecuador", ["EG"] = "Egipto",
        ["ES"] = "Espania", ["FR"] = "Francia", ["GB"] = "Inglaterra", ["GH"] = "Ghana", ["GR"] = "Grecia", ["HR"] = "Croacia",
        ["HU"] = "Hungria", ["IE"] = "Irlanda", ["IN"] = "India", ["IR"] = "Iran", ["IS"] = "Islandia", ["IT"] = "Italia",
        ["JM"] = "Jamaica", ["JP"] = "Japon", ["KR"] = "Corea del Sur", ["MA"] = "Marruecos", ["MX"] = "Mexico", ["NG"] = "Nigeria",
        ["NL"] = "Holanda", ["PA"] = "Panama", ["PE"] = "Peru", ["PL"] = "Polonia", ["PT"] = "Portugal", ["RO"] = "Rumania",
        ["RS"] = "Serbia", ["RU"] = "Rusia", ["SA"] = "Arabia Saudita", ["SE"] = "Suecia", ["SN"] = "Senegal", ["TN"] = "Tunez",
        ["US"] = "USA", ["UY"] = "Uruguay", ["VE"] = "Venezuela",
    };

    public static bool IsAvailable => ServiceSettings.Current.geolocationAddress != "";

    /// <param name="countryCode">ISO 3166-1 alpha-2, in capitals.</param>
    /// <returns>The name of a file in "Countries".</returns>
    public static string GetTeamFromCode(string countryCode) => teams.GetValueOrDefault(countryCode, DefaultTeam);

    public void GetCountryCode() => StartRoutine(GetText());

    private IEnumerator<Wait> GetText()
    {
        var request = Http.Get(ServiceSettings.Current.geolocationAddress.TrimEnd('/') + "/json/?fields=countryCode", owner: this);
        yield return Wait.For(request);
        Log.Info(request.Error ?? request.Body);
        if ((request.Error != null ? DefaultTeam : TeamIn(request.Body)) is { } team)
            PrefsContainer.Instance.SetString("tutorial_team", team);
    }

    /// <summary>Null for a reply that is too short to hold a code.</summary>
    private static string? TeamIn(string body)
    {
        if (body.Length < 4)
            return null;
        try
        {
            return GetTeamFromCode(JsonRecord.Read<Reply>(body)?.countryCode ?? "");
        }
        catch (FormatException)
        {
            return DefaultTeam;
        }
    }

    private sealed class Reply
    {
        public string countryCode = "";
    }
}
