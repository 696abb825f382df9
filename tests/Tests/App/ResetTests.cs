using System.Reflection;
using System.Runtime.Loader;
using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Tools;
using Xunit;

namespace Velmorra.Tests.App;

public class ResetTests : GameTest
{
    /// <summary>
    /// Static fields that a reset may leave as they are: data made from shipped files, counters, buffers that are refilled, and
    /// random seeds. The numbers of uploads stay too, since a late reply still names its upload, and so does the folder of the tests.
    /// </summary>
    static readonly string[] caches =
    [
        "GameLoop.resets", "Picture.order", "Picture.painter", "Ribbon.points", "Sprites.", "SpriteFile.", "PlaceLight.", "Fonts.",
        "TextPainter.", "PacificTime.zone",
        "Recipes.", "BoardTemplates.container", "LevelTemplates.container", "MNRes.", "Template.", "BadWords.",
        "AutoTile.pixelDictionary", "KTRandom.", "ChildClassDictionary", "VersionNumberParser.",
        "PlayerDataManager.lastUpload", "PlayerDataManager.lastAnswer", "AppFolders.<DefaultWritable>",
    ];

    /// <summary>The game loaded a second time, with static fields of its own.</summary>
    sealed class FreshStart() : AssemblyLoadContext(isCollectible: true)
    {
        protected override Assembly? Load(AssemblyName name) => name.Name!.StartsWith("Velmorra", StringComparison.Ordinal)
            ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, name.Name + ".dll"))
            : null;
    }

    [Fact]
    public void AResetLeavesNothingOfAGame()
    {
        Play(static () =>
        {
            GameStart.Open(Task.FromResult<Uri?>(null));
            GameStart.MakeReady();
        });
        EnterNextLevel();
        Assert.Equal("", SimplePlayer.Play(MapDataLoader.Load(1)!, seed: 1).Trouble);
        Sprites.WaitUntilReady();
        // The level editor changes these speeds, so a reset has to restore them.
        Global.MinVelocity = Global.Velocity = Global.MaxVelocity = Global.DropDelay = Global.MatchDelay = Global.SwapDuration = Global.MergeDuration = 1;

        GameLoop.Reset();

        var fresh = new FreshStart();
        var left = new[] { typeof(GameLoop), typeof(GameStart) }.SelectMany(part => Differences(fresh, part.Assembly)).ToList();
        Assert.True(left.Count == 0, string.Join('\n', left));
        fresh.Unload();
    }

    static IEnumerable<string> Differences(FreshStart fresh, Assembly used)
    {
        var expected = Statics.Read(fresh.LoadFromAssemblyPath(used.Location));
        return from field in Statics.Read(used)
               where field.Value != expected[field.Key] && !caches.Any(field.Key.Contains)
               select $"{field.Key}: {field.Value}, not {expected[field.Key]}";
    }
}
