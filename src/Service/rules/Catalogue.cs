/*
 * Answers from the loaded configuration alone, without the database: the server information gets
 * the current time put in, and both kinds of definitions pass through one filter by key.
 */
using System.Globalization;

namespace Sevens.Service;

/// <summary>What service.json tells every game: the server information and the catalogue's definitions.</summary>
internal sealed class Catalogue(RuleSettings settings)
{
    private CatalogueConfig Config => settings.Config.Catalogue;

    public ServerInformation ServerInformation()
    {
        // A new object for each call, so the time values set below go into this answer and leave
        // the shared configuration as it was.
        var values = JsonObject.Create(settings.Config.ServerInformation)!;
        values["server_time_ms"] = settings.Now;
        values["server_date"] = new JsonObject
        {
            ["date"] = settings.Clock().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
            ["timezone_type"] = 0,
            ["timezone"] = 0,
        };
        return new ServerInformation(values);
    }

    public Definitions Metadata(GetMetadataDefinitionsRequest request) => Select(Config.Metadata, request.Key);

    /// <summary>
    /// An unknown type gives an empty list, not a refusal.
    /// </summary>
    public Definitions Custom(GetCustomDefinitionsRequest request) => Select(Config.Custom.GetValueOrDefault(request.Type, []), request.Key);

    /// <summary>
    /// A null key selects the whole list.
    /// </summary>
    private Definitions Select(IReadOnlyList<DefinitionConfig> all, string? key) =>
        new(Config.Version,
            [.. all.Where(it => key == null || it.Key == key).Select(it => new Definition(it.Key, it.Name, it.Tags, JsonNode.Parse(it.Data.GetRawText())))]);
}
