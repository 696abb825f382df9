using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velmorra.Engine.Storage;

/// <summary>The file of the preferences, and what happens to changes that can't be written.</summary>
public static partial class Preferences
{
    const string OldSuffix = ".old";

    static readonly TimeSpan retryPause = TimeSpan.FromSeconds(2);
    static readonly Lock disk = new();
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };
    static volatile bool isErased, isRefused, isRefusalTold;

    /// <summary>The content that still has to be written. Newer content replaces it.</summary>
    static Content? waiting;

    sealed record Content(string Path, string Text);

    static string FilePath => Path.Combine(AppFolders.Writable, "preferences.json");

    /// <summary>The latest write in the background. Already completed if there was none.</summary>
    public static Task Writing { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Writes all changes to the disk. If that fails, it is tried again every two seconds, and when
    /// the game pauses or ends.
    /// </summary>
    public static void Flush()
    {
        Collect();
        if (!isRefused) WriteWaiting();
    }

    /// <summary>Writes all changes on another thread, so that the frame needn't wait for the disk.</summary>
    public static void FlushInBackground()
    {
        if (!changed) return;
        Collect();
        if (!isRefused) Writing = Task.Run(WriteWaiting);
    }

    /// <summary>
    /// Writes all changes now, even if the last attempt has failed: there may be no other chance. Called when the game pauses
    /// or quits, after all other listeners, which may still change values.
    /// </summary>
    public static void FlushAtLast()
    {
        Collect();
        WriteWaiting();
    }

    /// <summary>
    /// The path of the file if it can't be written, for telling the player; null if all is well. Each failure is returned
    /// only once.
    /// </summary>
    public static string? TakeRefusal()
    {
        if (!isRefused || isRefusalTold) return null;
        isRefusalTold = true;
        return FilePath;
    }

    /// <summary>
    /// Deletes all preferences except those that the function keeps, also from older copies of the file. From then on, no
    /// changes are written until the program ends.
    /// </summary>
    public static void EraseAllBut(Func<string, bool> isKept)
    {
        lock (disk)
        {
            foreach (string key in Values.Select(static value => value.Key).ToArray())
                if (!isKept(key)) Values.Remove(key);
            waiting = null;
            changed = isRefused = false;
            isErased = true;
            foreach (string file in Directory.GetFiles(AppFolders.Writable, Path.GetFileName(FilePath) + "*")) File.Delete(file);
            if (Values.Count > 0) SafeFile.WriteText(FilePath, Json.Write(Values));
        }
    }

    /// <summary>
    /// Clears all values from memory, so that the next read loads the file again. Changes since the last flush are lost,
    /// but a write that has failed or not begun yet is tried first.
    /// </summary>
    public static void Reset()
    {
        WriteWaiting();
        lock (disk)
        {
            loaded = null;
            waiting = null;
            changed = isErased = isRefused = isRefusalTold = false;
            Writing = Task.CompletedTask;
        }
    }

    static void Collect()
    {
        if (!changed || isErased) return;
        changed = false;
        Volatile.Write(ref waiting, new(FilePath, Json.Write(Values)));
    }

    static void WriteWaiting()
    {
        lock (disk)
        {
            if (Interlocked.Exchange(ref waiting, null) is not { } content) return;
            try
            {
                SafeFile.WriteText(content.Path, content.Text, content.Path + OldSuffix, isPatient: !isRefused);
                isRefused = isRefusalTold = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Interlocked.CompareExchange(ref waiting, content, null);
                if (isRefused) return;
                isRefused = true;
                Log.Exception(error, "preferences");
                Task.Run(KeepTrying);
            }
        }
    }

    static async Task KeepTrying()
    {
        while (isRefused)
        {
            await Task.Delay(retryPause);
            WriteWaiting();
        }
    }

    static JsonObject Load()
    {
        bool isThere = File.Exists(FilePath);
        return Read(FilePath) ?? Read(FilePath + OldSuffix) ?? (isThere ? ReadSetAside() : null) ?? [];
    }

    /// <summary>
    /// Reads the file that was set aside as damaged: the last resort if there is no older file. Some letters in it may be
    /// wrong.
    /// </summary>
    static JsonObject? ReadSetAside()
    {
        try { return JsonNode.Parse(SafeFile.ReadText(FilePath + ".damaged"), documentOptions: strict) as JsonObject; }
        catch (JsonException) { return null; }
    }

    /// <summary>
    /// Reads a file of preferences; null if it is missing or damaged. If the file exists but can't be opened, the program
    /// ends instead of going on without it.
    /// </summary>
    static JsonObject? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try { return Parse(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw new HopelessException("Start_File", path, error); }
    }

    /// <summary>Null for a damaged file, which is set aside.</summary>
    static JsonObject? Parse(string path)
    {
        try
        {
            return JsonNode.Parse(SafeFile.ReadSoundText(path), documentOptions: strict) as JsonObject ?? throw new JsonException("no object");
        }
        catch (Exception error) when (error is JsonException or System.Text.DecoderFallbackException)
        {
            SafeFile.SetAside(path);
            Log.Error($"{Path.GetFileName(path)} can't be read and was set aside: {error.Message}");
            return null;
        }
    }
}
