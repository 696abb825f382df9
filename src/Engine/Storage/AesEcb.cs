using System.Security.Cryptography;

namespace Velmorra.Engine.Storage;

/// <summary>AES in ECB mode with PKCS7 padding: the form of the stored files (32-byte key) and of the packets (16).</summary>
public sealed class AesEcb
{
    readonly byte[] key;

    public AesEcb(byte[] key)
    {
        if (key.Length is not (16 or 32))
            throw new ArgumentException($"The key has {key.Length} bytes, not 16 or 32.", nameof(key));
        this.key = key;
    }

    public byte[] Encrypt(ReadOnlySpan<byte> plain)
    {
        using var aes = Open();
        return aes.EncryptEcb(plain, PaddingMode.PKCS7);
    }

    /// <summary>
    /// Throws a <see cref="CryptographicException"/> if the length or the padding is wrong. Other damage isn't noticed: the
    /// result is then wrong.
    /// </summary>
    public byte[] Decrypt(ReadOnlySpan<byte> cipher)
    {
        using var aes = Open();
        return aes.DecryptEcb(cipher, PaddingMode.PKCS7);
    }

    Aes Open()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
