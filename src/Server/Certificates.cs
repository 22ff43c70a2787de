using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Sevens.Server;

/// <summary>The server's TLS certificate: a given one, or a self-signed one that games trust by its fingerprint.</summary>
public static class Certificates
{
    /// <summary>The self-signed certificate of a data folder, made at the first call. Losing the file changes the server's address for everybody.</summary>
    /// <returns>The path of its PEM file.</returns>
    public static string OwnFile(string folder)
    {
        string file = Path.Combine(folder, "certificate.pem");
        if (File.Exists(file))
            return file;

        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var now = DateTimeOffset.UtcNow;
        using var certificate = new CertificateRequest("CN=Sevens server", key, HashAlgorithmName.SHA256).CreateSelfSigned(now.AddDays(-1), now.AddYears(50));

        // Written beside and renamed: a kill leaves no half file, and of two processes that start together both use the first one's.
        Directory.CreateDirectory(folder);
        string fresh = $"{file}.{Guid.NewGuid():N}";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(fresh, options))
        {
            stream.Write(Encoding.ASCII.GetBytes($"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}\n"));
            stream.Flush(flushToDisk: true);
        }

        try
        {
            File.Move(fresh, file, overwrite: false);
        }
        catch (IOException) when (File.Exists(file))
        {
            File.Delete(fresh);
        }

        return file;
    }

    /// <returns>The file's first certificate with its key, and the intermediate certificates after it.</returns>
    /// <exception cref="CannotServeException">The file is missing or unreadable, or lacks the key.</exception>
    public static (X509Certificate2 Own, X509Certificate2Collection Chain) Load(string file)
    {
        try
        {
            var chain = new X509Certificate2Collection();
            chain.ImportFromPemFile(file);
            using var read = X509Certificate2.CreateFromPemFile(file);
            chain.RemoveAt(0);
            // Through PKCS #12, because TLS on Windows cannot use a key that was read from PEM.
            return (X509CertificateLoader.LoadPkcs12(read.Export(X509ContentType.Pkcs12), null), chain);
        }
        catch (Exception fault) when (fault is CryptographicException or IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new CannotServeException($"{file} must be a PEM file with a certificate and its private key: {fault.Message}");
        }
    }

    /// <summary>Null for a certificate from an authority: games trust that as it is, and it changes at every renewal.</summary>
    public static string? FingerprintToPin(X509Certificate2 certificate) =>
        certificate.Subject == certificate.Issuer ? certificate.GetCertHashString(HashAlgorithmName.SHA256).ToLowerInvariant() : null;

    /// <summary>
    /// With a certificate from an authority, games accept only the names in it. "*.example.com" becomes "NAME.example.com", for the host to fill in.
    /// </summary>
    /// <returns>Null if the certificate is for the address itself, or has no name.</returns>
    public static string? NameToCall(X509Certificate2 certificate, IPAddress address)
    {
        string name = certificate.GetNameInfo(X509NameType.DnsName, forIssuer: false).Replace("*", "NAME");
        try
        {
            return certificate.MatchesHostname($"{address}") || Uri.CheckHostName(name) != UriHostNameType.Dns ? null : name;
        }
        catch (CryptographicException)
        {
            return null; // OpenSSL writes a name with an umlaut as it is, which .NET refuses to read
        }
    }
}
