using System.Text;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Reads and writes whole files. After a write, the file has either its old content or the new one, never a part of it. If
/// another program is using the file, reads and writes wait for a moment.
/// </summary>
public static class SafeFile
{
    static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string ReadText(string path) => HeldFile.WaitFor(() => File.ReadAllText(path));

    /// <summary>Reads a text file. Throws a <see cref="DecoderFallbackException"/> if some bytes aren't valid text.</summary>
    public static string ReadSoundText(string path) => strict.GetString(ReadBytes(path)).TrimStart('\ufeff');

    public static byte[] ReadBytes(string path) => HeldFile.WaitFor(() => File.ReadAllBytes(path));

    /// <summary>Writes a file. With a second path, the old content is kept there.</summary>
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

    /// <summary>
    /// Replaces one file by another in a single step, so that there is a whole file at every moment. With a third path, the
    /// replaced file is kept there.
    /// </summary>
    public static void Move(string from, string path, string? oldPath = null, bool isPatient = true) => HeldFile.WaitFor(() =>
    {
        if (oldPath != null && File.Exists(path)) File.Replace(from, path, oldPath);
        else File.Move(from, path, overwrite: true);
        return true;
    }, isPatient);

    /// <summary>Moves an unreadable file out of the way, kept for a look at what went wrong.</summary>
    public static void SetAside(string path) => File.Move(path, path + ".damaged", overwrite: true);
}
