using System.Text;

namespace Sevens.Backend;

/// <summary>The native library "qorlib_64" of the publisher's launcher, which knows who is playing.</summary>
public interface IPublisherLibrary
{
    string getUuid();

    string getSessionToken();

    /// <summary>Fills the five buffers.</summary>
    /// <returns>0 for success.</returns>
    int getQorInfo(string gameid, string token, StringBuilder idUserQor, StringBuilder userToken, StringBuilder currency, StringBuilder language, StringBuilder country);
}

/// <summary>Stands in for the library in a build without the launcher: every answer is a placeholder.</summary>
public sealed class NoPublisherLibrary : IPublisherLibrary
{
    private const string Placeholder = "none";

    public string getUuid() => Placeholder;

    public string getSessionToken() => Placeholder;

    public int getQorInfo(string gameid, string token, StringBuilder idUserQor, StringBuilder userToken, StringBuilder currency, StringBuilder language, StringBuilder country)
    {
        foreach (var buffer in new[] { idUserQor, userToken, currency, language, country })
            buffer.Append(Placeholder);
        return 0;
    }
}
