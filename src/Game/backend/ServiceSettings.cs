using System.Text.Json;
using Sevens.Service;

namespace Sevens.Backend;

/// <summary>
/// Every outside address and key, from content/settings.json. An environment variable overrides each: SEVENS_STORE_ADDRESS for "storeAddress".
/// All are empty as shipped, and empty means that the game does without that service. Keys never go into a log.
/// </summary>
public sealed class ServiceSettings
{
    private static readonly GameSlot<ServiceSettings> current = new(ReadForThisGame);

    /// <summary>A Sevens server, as it prints its address. Empty: the backend inside the game. "--server" overrides it.</summary>
    public string serverAddress = "";

    /// <summary>Where profile pictures are downloaded from, and the token for it.</summary>
    public string socialNetworkAddress = "", socialAppAccessToken = "";

    /// <summary>Web pages: terms of use, privacy policy, and the store that offers the game.</summary>
    public string termsAddress = "", privacyAddress = "", storeAddress = "";

    /// <summary>Tells the country of an IP address.</summary>
    public string geolocationAddress = "";

    /// <summary>The world ranking, the guest profile, and the salt of their signatures. Without an address our backend answers.</summary>
    public string rankingAddress = "", profileAddress = "", webServiceSalt = "";

    /// <summary>The PC edition's web payment service, our account there, and where it announces purchases.</summary>
    public string paymentAddress = "", paymentUser = "", paymentSecret = "", paymentNotificationAddress = "";

    /// <summary>The PC publisher's nickname service.</summary>
    public string publisherAddress = "";

    /// <summary>Application keys of the advert and attribution services.</summary>
    public string advertKeyAndroid = "", advertKeyIos = "", attributionKey = "";

    /// <summary>For the backend test console: the receiver of its test push message.</summary>
    public string testPushToken = "";

    public static ServiceSettings Current { get => current.Value; set => current.Value = value; }

    /// <exception cref="FormatException">The file is broken, or has a key that does not exist.</exception>
    public static ServiceSettings Read(string? contentFolder)
    {
        var settings = new ServiceSettings();
        string? file = contentFolder == null ? null : Path.Combine(contentFolder, "settings.json");
        if (File.Exists(file))
            JsonRecord.Overwrite(settings, File.ReadAllText(file), "content/settings.json", strict: true);
        foreach (var field in typeof(ServiceSettings).GetFields())
        {
            if (Environment.GetEnvironmentVariable("SEVENS_" + JsonNamingPolicy.SnakeCaseUpper.ConvertName(field.Name)) is { } value)
                field.SetValue(settings, value);
        }

        return settings;
    }

    /// <returns>Null for the backend inside the game.</returns>
    /// <exception cref="FormatException">The address is malformed or unsafe; the message is for the player.</exception>
    public ServerAddress? ParseServerAddress() => serverAddress == "" ? null : ServerAddress.Parse(serverAddress);

    private static ServiceSettings ReadForThisGame()
    {
        var settings = Read(Game.Current.Platform.ContentFolder);
        if (Game.Current.Platform.IsHeadless)
            settings.serverAddress = ""; // tests and tools must not make accounts on the developer's real server
        return settings;
    }
}
