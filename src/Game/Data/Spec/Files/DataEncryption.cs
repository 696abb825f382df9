using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Reads and writes the files of the design data, which are encrypted JSON.</summary>
public static class DataEncryption
{
    static AesEcb? cipher;

    static DataEncryption() => GameLoop.OnReset(Reset);

    static AesEcb Cipher => cipher ??= new AesEcb(Encoding.UTF8.GetBytes(GameSettings.Current.dataKey));

    public static void Reset() => cipher = null;

    public static void EncryptObjectToJsonFile(object? data, string filePath) =>
        SafeFile.WriteBytes(filePath, EncryptBytes(Json.WriteBytes(data)));

    /// <summary>
    /// Reads a value from an encrypted file; null when there is no such file. Throws <see cref="InvalidDataException"/>, naming
    /// the file, when it can't be decrypted or doesn't hold such a value.
    /// </summary>
    public static object? DecryptJsonFromFile(Type type, string filePath)
    {
        if (!File.Exists(filePath)) return null;
        try
        {
            return JsonSerializer.Deserialize(Cipher.Decrypt(SafeFile.ReadBytes(filePath)), type, Json.Options);
        }
        catch (Exception error) when (error is CryptographicException or JsonException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"{filePath}: {error.Message}", error);
        }
    }

    public static byte[] EncryptBytes(byte[] plain) => Cipher.Encrypt(plain);

    /// <summary>Null for bytes that weren't encrypted with the game's data key.</summary>
    public static byte[]? DecryptBytes(byte[] encrypted)
    {
        try { return Cipher.Decrypt(encrypted); }
        catch (CryptographicException) { return null; }
    }

    public static string EncryptString(string text) => Convert.ToBase64String(EncryptBytes(Encoding.UTF8.GetBytes(text)));

    /// <summary>Null for text that wasn't encrypted with the game's data key. An empty text stays empty.</summary>
    public static string? DecryptString(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        byte[] encrypted = new byte[text.Length];
        return Convert.TryFromBase64String(text, encrypted, out int length) && DecryptBytes(encrypted[..length]) is { } plain
            ? Encoding.UTF8.GetString(plain)
            : null;
    }
}
