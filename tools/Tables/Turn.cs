using Velmorra.Engine.Storage;

namespace Velmorra.Tables;

/// <summary>Lets only one build at a time write the shipped tables. Another one waits until the file at this path is free.</summary>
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
