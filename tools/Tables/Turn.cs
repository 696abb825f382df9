using Velmorra.Engine.Storage;

namespace Velmorra.Tables;

/// <summary>Two builds at once ship one after the other.</summary>
static class Turn
{
    public static FileStream Wait(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        while (true)
        {
            try { return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException error) when (HeldFile.Is(error)) { Thread.Sleep(100); }
        }
    }
}
