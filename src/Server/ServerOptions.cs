using Sevens.CommandLine;

namespace Sevens.Server;

/// <summary>The command line and environment of tools/server.</summary>
public sealed record ServerOptions
{
    private const string ConfigFile = "service.json";

    public IPEndPoint Listen { get; set; } = new(IPAddress.Loopback, 7707);

    /// <summary>Holds the SQLite database and the certificate that the server makes. By default it lies beside the players' folders.</summary>
    public string DataFolder { get; set; } =
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Sevens", "server");

    /// <summary>A PEM file with the certificate, its chain and its private key. Switches TLS on for loopback too.</summary>
    public string? CertificateFile { get; set; }

    /// <summary>Of PostgreSQL; null for SQLite. It holds a password: never log it.</summary>
    public string? ConnectionString { internal get; init; }

    /// <summary>The only sender whose X-Forwarded-For header is believed.</summary>
    public IPAddress? Proxy { get; init; }

    /// <returns>Null if the help has been printed instead.</returns>
    /// <exception cref="FormatException">Something is wrong with the words; the message says what.</exception>
    public static ServerOptions? Read(IReadOnlyList<string> words)
    {
        var options = new ServerOptions
        {
            ConnectionString = Variable("SEVENS_DATABASE"),
            Proxy = Variable("SEVENS_PROXY") is not { } proxy ? null
                : IPAddress.TryParse(proxy, out var address) ? address : throw new FormatException("SEVENS_PROXY must be an IP address."),
        };
        var reader = new OptionReader("tools/server",
            "Hosts accounts and challenges. SEVENS_DATABASE: a PostgreSQL connection string, in place of SQLite. SEVENS_PROXY: the IP address of a reverse proxy.");
        reader.Value(
            "--listen", "ADDRESS:PORT", $"{options.Listen} unless given; anywhere but on loopback it speaks TLS", text => options.Listen = EndPoint(text));
        reader.Value("--data", "FOLDER", $"keeps database and certificate there; a {ConfigFile} in it replaces that of content/Service",
            folder => options.DataFolder = Path.GetFullPath(folder));
        reader.Value(
            "--certificate", "FILE", "a PEM file with certificate and key; without it the server makes its own", file => options.CertificateFile = file);
        return reader.Read(words) ? options : null;
    }

    /// <summary>The shipped rules and computer players, with the data folder's own service.json if it has one.</summary>
    public RuleSettings ReadRuleSettings()
    {
        var settings = RuleSettings.FromContent(FindContent());
        string own = Path.Combine(DataFolder, ConfigFile);
        return File.Exists(own) ? settings with { Config = ServiceConfig.Read(own) } : settings;
    }

    /// <summary>The folder "content": beside the program when it is installed, further up in the source tree.</summary>
    public static string FindContent()
    {
        for (string? at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, "content", "Service", ConfigFile)))
                return Path.Combine(at, "content");
        }

        throw new CannotServeException($"The file content/Service/{ConfigFile} is missing.");
    }

    private static string? Variable(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    // The parser also takes an address without a port, and "7707" as an address.
    private static IPEndPoint EndPoint(string text) => IPEndPoint.TryParse(text, out var point) && text.EndsWith($":{point.Port}", StringComparison.Ordinal)
        ? point
        : throw new FormatException($"\"{text}\" is no IP address with a port, such as 0.0.0.0:7707.");
}
