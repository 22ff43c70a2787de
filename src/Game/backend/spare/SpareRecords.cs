namespace Sevens.Backend;

// Answers and errors of the operations in TavrelBack.Spare.cs.

// ---- a second games service

public sealed record KvAuthenticateGameCenterUserResponse(string Data);

public sealed record KvAuthenticateGameCenterUserError(string ErrorData);

/// <summary>Never produced: a score report answers with a flag.</summary>
public sealed record KvAddScoreResponse;

/// <inheritdoc cref="KvAddScoreResponse"/>
public sealed record KvAddScoreError(string ErrorDescription, string ErrorData);

// ---- catalogue

public sealed record KvGetMetadataDefinitionsResponse(string CatalogVersion, List<KvMetadataDefinition> Items);
public sealed record KvGetMetadataDefinitionsError : KvError;

// ---- payments

public sealed record KvFmConfirmSteamTransactionResponse;

public sealed record KvFmConfirmSteamTransactionError(string ErrorDescription, string ErrorData);

/// <summary>Never produced: the store reports what was bought by itself, at every start.</summary>
public sealed record KvIAPRestorePurchasesResponse;

/// <inheritdoc cref="KvIAPRestorePurchasesResponse"/>
public sealed record KvIAPRestorePurchasesError;
