/*
 * Starts the whole game on a copy of the shipped folder in which chosen files lack their last
 * bytes, and checks that the player is told. Start builds the copy with CopyWithout, points
 * AppFolders at it and posts the opening to the main thread; the tests then run frames until a
 * dialog or a failure appears.
 */
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.App;

/// <summary>Files of the program are cut short, as after a copy that ended early.</summary>
public sealed class DamagedFileTests : GameTest
{
    readonly string copy = Directory.CreateTempSubdirectory("velmorra-test-").FullName;

    public override void Dispose()
    {
        base.Dispose();
        // Deleting recursively removes the links in the copy, not the shipped files they point to.
        Directory.Delete(copy, recursive: true);
    }

    [Theory]
    [InlineData("skeletons/Ep01.json")]
    [InlineData("SpecData/Prod/episode.bin")]
    [InlineData("texts/en/lobby.json")]
    public void TheGameGoesOnWithoutOneAndNamesIt(string file)
    {
        Start(file);
        PlayUntil(() => SystemDialog.IsUp);
        Assert.Contains(Scenes.Persistent.GetAll<Label>(), label => label.Text.Contains(file, StringComparison.Ordinal));
    }

    [Fact]
    public void WhoeverWantsToPlayADamagedLevelHearsOfIt()
    {
        Preferences.SetInt("LevelReached", 4);
        Start("SpecData/Prod/map_data/4.bin");
        // Dismisses the dialog that comes up at the start, so that IsUp at the end can only mean a
        // new one.
        PlayUntil(() => SystemDialog.GoBack());
        PlayUntil(static () => !SystemDialog.IsUp);

        UIManagerLobby.Instance.OnClickPlay();
        PlayUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupGameStart);
        Play(static () => PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<GameStartPanel>()!.OnClickGameStart());
        PlayUntil(() => SystemDialog.IsUp);
    }

    [Fact]
    public void WithoutAnyTableTheProgramEndsAndSaysWhy()
    {
        Start(Directory.GetFiles(Path.Combine(AppFolders.Shipped, "SpecData", "Prod")));
        PlayUntil(static () => Vital.Failure is HopelessException);
    }

    void Start(params string[] damaged)
    {
        // Path.Combine returns its second path alone when that is absolute, so both relative names
        // and the full paths from GetFiles work here.
        CopyWithout(AppFolders.Shipped, copy, [.. damaged.Select(file => Path.Combine(AppFolders.Shipped, file))]);
        string player = AppFolders.Writable;
        AppFolders.Use(player, copy);
        Preferences.SetInt("Prologe", 1);
        MainThread.Post(static () => Vital.Do(static () => GameStart.Open(Task.FromResult<Uri?>(null))));
    }

    /// <summary>Copies a folder of shipped files: the damaged ones are cut short, the others are links to the originals.</summary>
    static void CopyWithout(string from, string to, string[] damaged)
    {
        foreach (string path in Directory.EnumerateFileSystemEntries(from))
        {
            // A folder without damaged files becomes a single link; one that holds some is created
            // and walked into. For texts/en/lobby.json, texts and texts/en become real folders and
            // their other entries links. The separator in the comparison keeps a folder from
            // matching one whose name merely begins the same.
            string copied = Path.Combine(to, Path.GetFileName(path));
            if (damaged.Contains(path)) File.WriteAllBytes(copied, File.ReadAllBytes(path)[..^5]);
            else if (!Array.Exists(damaged, file => file.StartsWith(path + Path.DirectorySeparatorChar, StringComparison.Ordinal)))
                File.CreateSymbolicLink(copied, path);
            else CopyWithout(path, Directory.CreateDirectory(copied).FullName, damaged);
        }
    }
}
