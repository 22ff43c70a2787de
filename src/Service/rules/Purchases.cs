/*
 * Adds a purchase by reading the player's whole stored list, extending it and writing it back
 * through CloudData.Store, all in one transaction. Both ids are checked before the transaction
 * opens.
 */
using System.Text;
using System.Text.Json.Serialization;

namespace Sevens.Service;

/// <summary>The record of a player's purchases, kept in his cloud data. It believes what it is told: no store is asked.</summary>
internal sealed class Purchases(Database database, CloudData cloud)
{
    private const string Script = "REGISTER_PURCHASE_ANDROID";
    private const string Key = "AndroidPurchasesMade";
    /// <summary>
    /// Counts UTF-8 bytes, not characters: 100 letters "é" fill it.
    /// </summary>
    private const int IdBytes = 200;

    /// <summary>Lists the purchase, once for each transaction id.</summary>
    public ScriptResult Register(string player, RunScriptRequest request)
    {
        Refusal.Unless(request.Script == Script, "There is no such script.");
        var purchase = new Purchase(Id(request, "transaction_id"), Id(request, "product_id"));
        return database.Write(sql =>
        {
            // Must come before the reading: two purchases registered at once would otherwise start
            // from the same list, and the later write would drop the other's entry.
            Accounts.Lock(sql, player);
            string stored = sql.First<string>("SELECT content FROM cloud WHERE player = @player AND name = @Key", new { player, Key })
                ?? """{"purchases":[]}""";
            var made = Wire.Read(Encoding.UTF8.GetBytes(stored), typeof(Made)) as Made;
            // Refusing keeps an unreadable value as it is, where going on would replace it with a
            // new list.
            Refusal.Unless(made != null, $"The cloud value \"{Key}\" is no list of purchases.");
            // Only the transaction id is compared, so a repeat that names another product changes
            // nothing.
            if (made.Purchases.Exists(known => known.TransactionId == purchase.TransactionId))
                return new ScriptResult("already registered");
            made.Purchases.Add(purchase);
            // The list is stored as one JSON text, because Store accepts only text values.
            cloud.Store(sql, player, Key, JsonSerializer.Serialize(made, Wire.Json));
            return new ScriptResult("registered");
        });
    }

    private static string Id(RunScriptRequest request, string name)
    {
        string id = Refusal.TextOf(request.Parameters[name], IdBytes, name);
        Refusal.Unless(id != "", $"{name} is empty.");
        return id;
    }

    private sealed record Made(List<Purchase> Purchases);

    /// <summary>
    /// Lists already stored are read back by these JSON names.
    /// </summary>
    private sealed record Purchase(
        [property: JsonPropertyName("transaction_id")] string TransactionId, [property: JsonPropertyName("product_id")] string ProductId);
}
