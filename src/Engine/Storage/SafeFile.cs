using System.Text;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Whole files. A write leaves either the old content or the new one, never a torn file. One that another program holds for a
/// moment is waited for.
/// </summary>
public static class SafeFile
{
    static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string ReadText(string path) => HeldFile.WaitFor(() => File.ReadAllText(path));

    /// <summary>Throws a <see cref="DecoderFallbackException"/> for bytes that are no text.</summary>
    public static string ReadSoundText(string path) => strict.GetString(ReadBytes(path)).TrimStart('\ufeff');

    public static byte[] ReadBytes(string path) => HeldFile.WaitFor(() => File.ReadAllBytes(path));

    /// <summary>With a second path, the content until now stays there.</summary>
    public static void WriteText(string path, string text, string? oldPath = null, bool isPatient = true) =>
        WriteBytes(path, Encoding.UTF8.GetBytes(text), oldPath, isPatient);

    public static void WriteBytes(string path, ReadOnlySpan<byte> content, string? oldPath = null, bool isPatient = true)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        string temporary = path + ".tmp";
        using (var file = HeldFile.WaitFor(() => new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0), isPatient))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        Move(temporary, path, oldPath, isPatient);
    }

    /// <summary>Puts a file in the place of another, from one moment to the next.</summary>
    public static void Move(string from, string path, string? oldPath = null, bool isPatient = true) => HeldFile.WaitFor(() =>
    {
        if (oldPath != null && File.Exists(path)) File.Replace(from, path, oldPath);
        else File.Move(from, path, overwrite: true);
        return true;
    }, isPatient);

    /// <summary>Moves an unreadable file out of the way, kept for a look at what went wrong.</summary>
    public static void SetAside(string path) => File.Move(path, path + ".damaged", overwrite: true);
}
