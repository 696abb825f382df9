using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Tests.Journey;

/// <summary>One of the player's devices: the folder in which the game saves there.</summary>
sealed class Device(string folder)
{
    /// <summary>Whether the game has never run on the device.</summary>
    public bool IsNew => !File.Exists(Path.Combine(folder, "device.id"));

    /// <summary>Whether a server has ever given a number to the guest player of this device.</summary>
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

    /// <summary>Copies the saved game from another device, before the first start on this one.</summary>
    public void CopyFrom(Device other) => Write(other.Read());

    /// <summary>Makes the game log in to the player's account, which is the same on every device.</summary>
    public void LogIn()
    {
        Use();
        Preferences.SetString("SampleNetworkUser", "1001");
        Preferences.Flush();
        GameLoop.Reset();
    }

    /// <summary>Ends the program at this very moment. What was still on its way to the disk is lost.</summary>
    public void Kill()
    {
        var disk = Read();
        GameLoop.Reset();
        foreach (string file in Directory.GetFiles(folder)) File.Delete(file);
        Write(disk);
    }

    /// <summary>
    /// Cuts off the end of the file that was saved last, so that the game must use the older copy. Does nothing if there is no
    /// older copy.
    /// </summary>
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

    /// <summary>
    /// Reads all files in the order of their names, so that the older copy of a file is read after the file. If the file is just
    /// being replaced, its content is found in the older copy.
    /// </summary>
    List<(string Name, byte[] Content)> Read()
    {
        var files = new List<(string, byte[])>();
        foreach (string file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
        {
            try { files.Add((Path.GetFileName(file), File.ReadAllBytes(file))); }
            // The file is just being written.
            catch (IOException) { }
        }
        return files;
    }
}
