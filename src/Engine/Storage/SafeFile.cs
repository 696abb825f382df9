using System.Text;

namespace Velmorra.Engine.Storage;

/// <summary>Whole-file writes that leave either the old content or the new one, never a torn file.</summary>
public static class SafeFile
{
    /// <summary>With a second path, the content until now stays there.</summary>
    public static void WriteText(string path, string text, string? oldPath = null) => WriteBytes(path, Encoding.UTF8.GetBytes(text), oldPath);

    public static void WriteBytes(string path, ReadOnlySpan<byte> content, string? oldPath = null)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        string temporary = path + ".tmp";
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (oldPath != null && File.Exists(path)) File.Replace(temporary, path, oldPath);
        else File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Moves an unreadable file out of the way, kept for a look at what went wrong.</summary>
    public static void SetAside(string path) => File.Move(path, path + ".damaged", overwrite: true);
}
