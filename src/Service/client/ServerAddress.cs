namespace Sevens.Service;

/// <summary>Where a server is, and how the game knows that it is the right one: "https://host:port", with "#fingerprint" for a self-made certificate.</summary>
/// <param name="Origin">Scheme, host and port.</param>
/// <param name="Fingerprint">SHA-256 of the only certificate to trust, in small hexadecimal digits. Null trusts the system's authorities.</param>
public sealed record ServerAddress(string Origin, string? Fingerprint)
{
    /// <summary>Tells backends apart. A pinned server stays the same backend when it moves to another address.</summary>
    public string Identity => Fingerprint ?? Origin;

    /// <exception cref="FormatException">The message says what is wrong, for the player to read.</exception>
    public static ServerAddress Parse(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https") || uri.UserInfo != "" || uri.PathAndQuery != "/")
            throw new FormatException("The server's address must look like https://host:port, with \"#\" and its fingerprint if the server printed one.");
        if (uri.Scheme == "http" && !uri.IsLoopback)
            throw new FormatException($"Plain HTTP to {uri.Host} would let others read your account's secret. Use the server's https:// address.");
        string fingerprint = uri.Fragment.TrimStart('#').ToLowerInvariant();
        if (fingerprint != "" && (uri.Scheme == "http" || fingerprint.Length != 64 || !fingerprint.All(char.IsAsciiHexDigit)))
            throw new FormatException(
                "The fingerprint behind \"#\" has 64 hexadecimal digits and belongs to an https:// address. Copy the whole line that the server printed.");
        return new ServerAddress(uri.GetLeftPart(UriPartial.Authority), fingerprint == "" ? null : fingerprint);
    }

    public override string ToString() => Fingerprint == null ? Origin : $"{Origin}#{Fingerprint}";
}
