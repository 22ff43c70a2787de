namespace Sevens.Backend;

/// <summary>What to buy through the web payment service; each member is optional.</summary>
public sealed class KvFmCreateTransactionRequestDesc
{
    public string? ExternalStore { get; set; }
    public string? ExternalStoreUserID { get; set; }
    public string? ArticleID { get; set; }
}

public sealed record KvFmCreateTransactionResponse(KvFmCreateTxResponseData Data);

public sealed record KvFmCreateTransactionError(string ErrorDescription, string ErrorData);

public sealed class KvFmCreateTxResponseData : KvSerializable
{
    /// <summary>The payment page of the new transaction.</summary>
    public string url = "";
}

/// <summary>The answer of the publisher's nickname service.</summary>
public sealed class KvQorGetNameResponseData : KvSerializable
{
    public int iResultado;
    public string cNick = "";
}
