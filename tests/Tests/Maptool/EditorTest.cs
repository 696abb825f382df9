using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Storage;
using Velmorra.Server;
using Xunit;

namespace Velmorra.Tests.Maptool;

/// <summary>The base of tests of the level editor, which runs with the real server and level files of its own.</summary>
public abstract class EditorTest : GameTest
{
    GameServer? server;

    protected string Levels { get; } = Directory.CreateTempSubdirectory("velmorra-levels-").FullName;
    protected MaptoolManager Editor { get; private set; } = null!;

    public override void Dispose()
    {
        StopServer();
        base.Dispose();
        Directory.Delete(Levels, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Opens the editor, up to the moment when it shows the first level. Its server has no shipped tables.</summary>
    protected void Open(string prefix = "")
    {
        server = GameServer.Start(new()
        {
            IsOwn = true, Folder = AppFolders.Writable, Assets = Path.Combine(SourceFolder.Find(), "assets"), Levels = Levels, Port = 0,
            Report = Assert.Fail,
        }).GetAwaiter().GetResult();
        (GameSettings.Current.serverURL, GameSettings.Current.prefix) = (server.Address.ToString(), prefix);
        Screen.SetSize(MaptoolScene.Size.X, MaptoolScene.Size.Y);
        Picture.IsOn = false;
        Editor = Enter(MaptoolScene.Build()).Get<MaptoolManager>()!;
        Answered();
    }

    protected void StopServer()
    {
        server?.DisposeAsync().AsTask().Wait();
        server = null;
    }

    protected void Answered() => PlayUntil(() => !Editor.loading.Active);

    /// <summary>Runs this within a frame, as a click is handled.</summary>
    protected static void Do(Action action)
    {
        MainThread.Post(action);
        Frames(2);
    }

    protected void Save()
    {
        Do(Editor.SaveMap);
        Answered();
    }
}
