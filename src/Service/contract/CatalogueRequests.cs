namespace Sevens.Service;

/// <param name="Key">Null asks for all.</param>
public sealed record GetMetadataDefinitionsRequest(string? Key = null) : IRequest<Definitions>;

/// <param name="Key">Null asks for all of the type.</param>
public sealed record GetCustomDefinitionsRequest(string Type, string? Key = null) : IRequest<Definitions>;

public sealed record Definitions(string CatalogueVersion, IReadOnlyList<Definition> Items);

public sealed record Definition(string Key, string Name, IReadOnlyList<string> Tags, JsonNode? Data);
