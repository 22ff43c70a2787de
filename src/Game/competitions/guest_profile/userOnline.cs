using System.Globalization;

namespace Sevens.Competitions;

/// <summary>
/// The client of the guest profile's web service. Each request is a routine that ends when its reply has been handled.
/// Every player is the same guest there, so the game spends and shows the player's own coins and never waits for these.
/// </summary>
public sealed partial class userOnline : Singleton<userOnline>
{
    public const string GuestName = "Guest";

    private const string addCoinsURL = "addcoins.php?", userURL = "displayuser.php?";

    // As last received.
    public int win, lose, draw, coins;

    public string Name = "";

    /// <summary>The last profile reply; null before the first.</summary>
    public string? getText;

    public (int type, string platformId) GetPlatformId()
    {
        Name = GuestName;
        return (-1, "0");
    }

    /// <summary>The signature covers the identity only, not the values.</summary>
    private WebServiceCall SendSigned(string path, string values = "")
    {
        var (type, platformId) = GetPlatformId();
        return new WebServiceCall(ServiceSettings.Current.profileAddress, $"{path}type={type}&platformId={platformId}{values}&hash={WebServiceCall.Md5Sum($"{type}{platformId}")}");
    }

    /// <param name="coins">A change of the balance.</param>
    public IEnumerator<Wait> PostCoins(int coins)
    {
        var call = SendSigned(addCoinsURL, $"&coins={coins}");
        yield return call.UntilDone;
        call.LogError("There was an error posting the coins: ");
        yield return Wait.For(StartRoutine(GetUser()));
    }

    public IEnumerator<Wait> GetUser()
    {
        var call = SendSigned(userURL);
        yield return call.UntilDone;
        call.LogError("There was an error getting the user: ");
        Parsear(getText = call.Text);
    }

    /// <summary>Two words that are not used, then wins, losses, draws and coins. Reading stops at the first that is missing or no number.</summary>
    public void Parsear(string reply)
    {
        string[] words = reply.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        _ = Read(2, ref win) && Read(3, ref lose) && Read(4, ref draw) && Read(5, ref coins);

        bool Read(int index, ref int value)
        {
            if (!int.TryParse(words.ElementAtOrDefault(index), CultureInfo.InvariantCulture, out int number))
                return false;
            value = number;
            return true;
        }
    }
}
