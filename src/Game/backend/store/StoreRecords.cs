namespace Sevens.Backend;

public sealed record KvIAPInitializeResponse;

public sealed record KvIAPInitializeError(InitializationFailureReason Error);

public sealed record KvIAPBuyProductResponse(StoreProduct product);

/// <param name="product">Null if the store is closed or does not list it.</param>
public sealed record KvIAPBuyProductError(StoreProduct? product, PurchaseFailureReason failureReason, string errorDesc);

public sealed record KvIAPProductDefinition(string Id, string StoreSpecificId, string IsoCurrencyCode, string LocalizedPriceString, string LocalizedTitle);
