/*
 * Pins hashes and encryption to fixed results and shows that a text survives the way there and
 * back, while a text that was not enciphered ends in a FormatException.
 */
using System.Text;

namespace Sevens.EngineTests.Storage;

public class CiphersTests
{
    /// <summary>Saved files and servers depend on these exact results.</summary>
    [Fact]
    public void Results_are_the_agreed_ones()
    {
        byte[] key = [.. Enumerable.Range(0, 32).Select(i => (byte)i)], vector = new byte[16];
        string cipher = Ciphers.Encrypt("Señor 7", key, vector);

        Assert.Equal((98844858, 371857150), (Ciphers.Hash("T0"), Ciphers.Hash("")));
        Assert.Equal("5d41402abc4b2a76b9719d911017c592", Ciphers.Md5("hello"));
        Assert.Equal("Señor 7", Ciphers.Decrypt(cipher, key, vector));
        // The text takes 8 bytes in UTF-8, since ñ needs two, and is padded to one block of 16.
        Assert.Equal(16, Convert.FromBase64String(cipher).Length);
        Assert.Throws<FormatException>(() => Ciphers.Decrypt(Convert.ToBase64String(Encoding.UTF8.GetBytes("not enciphered")), key, vector));
    }
}
