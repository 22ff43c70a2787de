/*
 * Takes a token from the command line when the component is created, hashes it together with
 * gameid and secret_keyword, and on the first frame asks the publisher's library about the player
 * and writes the answers to the label, if there is one. The static methods forward to the library
 * that TavrelBack.Instance holds.
 */
using System.Text;

namespace Sevens.Backend;

/// <summary>Reads the token that the publisher's launcher passes after "-qortk", and shows what the publisher's library knows of the player.</summary>
public sealed class QorData : Component
{
    private const int BufferLength = 1024;

    public Label? text;
    public string qortk = "";
    public string gameid = "";
    public string md5EncodeGameId = "";
    public string secret_keyword = "";

    public static string getUuid() => TavrelBack.Instance.PublisherLibrary.getUuid();

    public static int getQorInfo(string gameid, string token, StringBuilder idUserQor, StringBuilder userToken, StringBuilder currency, StringBuilder language, StringBuilder country) =>
        TavrelBack.Instance.PublisherLibrary.getQorInfo(gameid, token, idUserQor, userToken, currency, language, country);

    public static string ComputeHash(string value) => Ciphers.Md5(value);

    public void SetCustomToken(string token)
    {
        qortk = token;
        // The hash is taken here once, so gameid and secret_keyword must be set before; changing
        // them later leaves it as it was.
        md5EncodeGameId = ComputeHash(gameid + token + secret_keyword);
    }

    /// <summary>
    /// With the words "-qortk abc", element 1 is "abc". Without the flag, or with nothing after it,
    /// the token is empty.
    /// </summary>
    protected override void OnCreated() => SetCustomToken(Game.Current.Platform.CommandLine.SkipWhile(word => word != "-qortk").ElementAtOrDefault(1) ?? "");

    protected override void OnFirstFrame()
    {
        StringBuilder user = new(BufferLength), userToken = new(BufferLength), currency = new(BufferLength), language = new(BufferLength), country = new(BufferLength);
        getQorInfo(gameid, qortk, user, userToken, currency, language, country);
        text?.Text = $"gameId: {gameid}\ntoken: {Masked(qortk.Length)}\nidUserQor: {user}\nuserToken: {Masked(userToken.Length)}\ncurrency: {currency}\nlanguage: {language}\ncountry: {country}";
    }

    private static string Masked(int tokenLength) => tokenLength == 0 ? "" : "(hidden)";
}
