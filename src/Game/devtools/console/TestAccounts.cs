namespace Sevens.DevTools;

/// <summary>The console's accounts on one backend. Each is created at its first log-in; ids and secrets stay in the protected preferences.</summary>
internal sealed class TestAccounts : KvSerializable
{
    private const int Count = 6;

    public List<Account> accounts = [];

    /// <summary>The ids of all players that the console has created. Only their cloud data may be overwritten.</summary>
    public List<string> made = [];

    private static string Key => TavrelBack.Instance.KeyForBackend("ConsoleAccounts");

    public static TestAccounts Load()
    {
        var stored = new TestAccounts();
        stored.FromJsonOverwrite(Preferences.Protected.GetText(Key));
        while (stored.accounts.Count < Count)
            stored.accounts.Add(new Account());
        return stored;
    }

    /// <summary>The last one has no user name, to try what that does to the labels.</summary>
    public PlayerInfoAux[] Profiles() => [.. accounts.Select(static (account, index) =>
        new PlayerInfoAux(index < Count - 1 ? NameOf(index) : "", account.id, account.secret, "", 1, "", NameOf(index)))];

    /// <param name="index">Of the account that it is; null for a player who is in no list.</param>
    public void Keep(KvCreatePlayerResponse player, int? index)
    {
        made.Add(player.HublineId);
        if (index is { } at)
            accounts[at] = new Account { id = player.HublineId, secret = player.HublineSecret };
        Store();
    }

    public void Forget(int index)
    {
        accounts[index] = new Account();
        Store();
    }

    private static string NameOf(int index) => $"Tester{index + 1}";

    private void Store() => Preferences.Protected.SetText(Key, ToJson());

    public sealed class Account
    {
        public string id = "", secret = "";
    }
}
