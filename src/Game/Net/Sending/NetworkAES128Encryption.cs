/*
 * Encrypts text to Base64 and back with one AES cipher, built on first use and dropped when the
 * game resets.
 */
using System.Text;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>The cipher of packets, with the key that game and server share.</summary>
public static class NetworkAES128Encryption
{
    static AesEcb? cipher;

    static NetworkAES128Encryption() => GameLoop.OnReset(static () => cipher = null);

    /// <summary>
    /// The range throws if the password has fewer than 16 characters; those 16 give 16 key bytes
    /// only if all are ASCII.
    /// </summary>
    static AesEcb Cipher => cipher ??= new(Encoding.UTF8.GetBytes(GameSettings.Current.packetPassword[..16]));

    public static string EncryptString(string text) => Convert.ToBase64String(Cipher.Encrypt(Encoding.UTF8.GetBytes(text)));

    public static string DecryptString(string text) => Encoding.UTF8.GetString(Cipher.Decrypt(Convert.FromBase64String(text)));
}
