using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Tests.Journey;

/// <summary>One of the player's devices: a folder that outlives the program.</summary>
sealed class Device(string folder)
{
    /// <summary>The game hasn't run there.</summary>
    public bool IsNew => !File.Exists(Path.Combine(folder, "device.id"));

    /// <summary>A server has told the game there who its guest is.</summary>
    public bool IsKnown
    {
        get
        {
            Use();
            bool isKnown = KnownPlayers.Has(LoginAccount.Guest);
            GameLoop.Reset();
            return isKnown;
        }
    }

    public void Use() => AppFolders.Use(folder);

    /// <summary>Before its first start: somebody carries the game over to it.</summary>
    public void CopyFrom(Device other) => Write(other.Read());

    /// <summary>To the account that brings the player along to any device.</summary>
    public void LogIn()
    {
        Use();
        Preferences.SetString("SampleNetworkUser", "1001");
        Preferences.Flush();
        GameLoop.Reset();
    }

    /// <summary>The program dies at this very moment. What was still on its way to the disk is lost.</summary>
    public void Kill()
    {
        var disk = Read();
        GameLoop.Reset();
        foreach (string file in Directory.GetFiles(folder)) File.Delete(file);
        Write(disk);
    }

    /// <summary>What was written last can't be read any more, and what was there before has to do. That stays whole until there is news.</summary>
    public void Damage()
    {
        string file = Path.Combine(folder, "preferences.json");
        if (File.Exists(file) && File.Exists(file + ".old")) File.WriteAllText(file, File.ReadAllText(file)[..^100]);
    }

    void Write(List<(string Name, byte[] Content)> files)
    {
        Directory.CreateDirectory(folder);
        foreach (var (name, content) in files) File.WriteAllBytes(Path.Combine(folder, name), content);
    }

    /// <summary>In the order of their names: while a file is written, the older one that keeps its content comes after it.</summary>
    List<(string Name, byte[] Content)> Read()
    {
        var files = new List<(string, byte[])>();
        foreach (string file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
        {
            try { files.Add((Path.GetFileName(file), File.ReadAllBytes(file))); }
            // One that is just being written.
            catch (IOException) { }
        }
        return files;
    }
}
