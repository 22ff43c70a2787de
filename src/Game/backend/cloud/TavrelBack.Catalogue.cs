using Sevens.Service;

namespace Sevens.Backend;

// The backend's catalogue of definitions (content/Service/service.json). Only the backend test console reads it.
public sealed partial class TavrelBack
{
    public const string HUBLINE_GAME_DATA_CUSTOM_DFEFINITION_CONFIG_TYPE_KEY = "GAME_CONFIG";

    /// <param name="itemKey">Empty asks for all of the type.</param>
    public void GetCustomDefinitions(string typeKey, string? itemKey,
        Action<KvGetCustomDefinitionsResponse>? ptSuccessCallback, Action<KvGetCustomDefinitionsError>? ptErrorCallback) => Send(
        new GetCustomDefinitionsRequest(typeKey, NotEmpty(itemKey)),
        answer => ptSuccessCallback?.Invoke(new KvGetCustomDefinitionsResponse(
            answer.CatalogueVersion, [.. answer.Items.Select(it => new KvCustomDefinition(it.Key, it.Name, [.. it.Tags], MultiTypeValueToJson(it.Data)))])),
        LogAndFail("GetCustomDefinitions - error: ", ptErrorCallback));

    /// <summary>The last definition of the type "GAME_CONFIG"; an empty one when there is none.</summary>
    public void GetGameConfig(Action<KvGetGameConfigResponse>? ptSuccessCallback, Action<KvGetGameConfigError>? ptErrorCallback) =>
        Send(new GetCustomDefinitionsRequest(HUBLINE_GAME_DATA_CUSTOM_DFEFINITION_CONFIG_TYPE_KEY), answer =>
        {
            var last = answer.Items.LastOrDefault();
            ptSuccessCallback?.Invoke(
                new KvGetGameConfigResponse(answer.CatalogueVersion, new KvGameConfig(last?.Name ?? "", MultiTypeValueToJson(last?.Data))));
        }, LogAndFail("GetGameConfig - error: ", ptErrorCallback));
}
