using Velmorra.Engine.Storage;

namespace Velmorra.Tests.Storage;

/// <summary>A player's folder and a shipped folder of a test's own, with nothing remembered from other tests.</summary>
public sealed class TemporaryFolders : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("velmorra-test-").FullName;

    public TemporaryFolders()
    {
        Preferences.Reset();
        AppFolders.Use(Path.Combine(root, "player"), Path.Combine(root, "assets"));
    }

    public void Dispose()
    {
        Preferences.Reset();
        AppFolders.Reset();
        Directory.Delete(root, recursive: true);
    }
}
