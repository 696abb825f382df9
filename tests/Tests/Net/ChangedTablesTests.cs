using System.Text.Json;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>An installed game at a server whose tables somebody has changed.</summary>
public sealed class ChangedTablesTests : ServerTest
{
    const int OldPrice = 500, NewPrice = 650;

    /// <summary>What else changes together with a price, and whether this game can use it.</summary>
    public static TheoryData<string, Action<ResGetSpecAllData>, bool> Changes => new()
    {
        { "a level", static tables => tables.map_data![0].moves = 77, true },
        { "an unknown block", static tables => tables.map_data![149].missions = "O999::4", false },
        { "an unknown lesson", static tables => tables.map_data![0].tutorials = "1,3:2,3:4,3:3,3-4,3-L-DoMagic-0", false },
        { "an unknown item", static tables => tables.reward![0].item_id = 999, false },
        { "levels without end", static tables => tables.mobile_version![0].max_level = int.MaxValue, false },
        { "a room too many", static tables => AddRoom(tables, last: 5), false },
        { "a room and a level only for newer games", static tables =>
        {
            AddRoom(tables, last: 4);
            tables.mobile_version!.Add(new() { id = 2, android = "9.0.0", max_level = 151, max_episode = 5, league_id = 1 });
            tables.map_data = [.. tables.map_data!, new() { id = 151, missions = "O999::4" }];
        }, true },
    };

    /// <summary>All tables of a change arrive, or none. A player who sees a price still pays it, until the next screen.</summary>
    [Theory]
    [MemberData(nameof(Changes))]
    public void AChangeArrivesWholeBehindTheNextLoadingScreen(string name, Action<ResGetSpecAllData> change, bool arrives)
    {
        string assets = ChangedAssets(tables =>
        {
            tables.continue_info![0].price = NewPrice;
            change(tables);
        });
        Open(StartServer(assets: assets));

        Sync();
        Assert.Equal(OldPrice, Price);

        ChangeScene();
        Assert.True(Price == (arrives ? NewPrice : OldPrice), name);
    }

    /// <summary>
    /// Somebody changes a price and the last level, and builds the server anew while it still runs. A game starts before the server is restarted.
    /// After that, both changes must arrive in this game, too.
    /// </summary>
    [Fact]
    public void WhoPlaysWhileTheServerIsBuiltAnewMissesNoChange()
    {
        string assets = ChangedAssets(static _ => { });
        var address = StartServer(assets: assets);
        ChangedAssets(static tables => (tables.continue_info![0].price, tables.mobile_version![0].max_level) = (NewPrice, 140));
        Open(address);
        Sync();
        StopServer();
        StartServer(address.Port, assets: assets);

        Sync();
        ChangeScene();

        Assert.Equal((NewPrice, 140), (Price, SpecDataManager.Instance.GetVersionSpec()!.max_level));
    }

    /// <summary>
    /// The server is restarted with a further change after it has named its versions, and before it sends the tables. Nothing of that change may
    /// stay in the game when somebody undoes it.
    /// </summary>
    [Fact]
    public void ARestartBetweenTwoAnswersMixesNoTables()
    {
        string assets = ChangedAssets(static tables => tables.continue_info![0].price = NewPrice);
        var address = StartServer(assets: assets);
        Open(address);
        var link = new SlowLink(SpecNeeds.Server!);
        SpecNeeds.Server = link;
        bool hasEnded = false;
        Play(() => SpecDataManager.Instance.LoadSpecData(isLoadLocalData: false, () => hasEnded = true));
        PlayUntil(() => link.Send != null);
        Restart(static tables => (tables.continue_info![0].price, tables.mobile_version![0].max_level) = (NewPrice + 1, 140));
        Play(link.Send!);
        PlayUntil(() => hasEnded);
        ChangeScene();
        Assert.Equal(OldPrice, Price);

        Restart(static tables => tables.continue_info![0].price = NewPrice);
        ServerLinks.Fill();
        Sync();
        ChangeScene();
        Assert.Equal(NewPrice, Price);

        void Restart(Action<ResGetSpecAllData> change)
        {
            StopServer();
            ChangedAssets(change);
            StartServer(address.Port, assets: assets);
        }
    }

    /// <summary>Holds the request for tables back until the test sends it.</summary>
    sealed class SlowLink(ISpecServer server) : ISpecServer
    {
        public Action? Send { get; private set; }
        public bool IsOffline => false;

        public void Request(string endPoint, string? spec_list, Action<JsonElement> onSuccess, Action onFail)
        {
            if (spec_list == null) server.Request(endPoint, spec_list, onSuccess, onFail);
            else Send = () => server.Request(endPoint, spec_list, onSuccess, onFail);
        }
    }

    /// <summary>
    /// A server for many players is started while a build replaces its files. Once they are whole, a level that only an earlier build had doesn't
    /// matter.
    /// </summary>
    [Theory]
    [InlineData("continue_info", true)]
    [InlineData("continue_info", false)]
    [InlineData("map_data/7", true)]
    [InlineData("map_data/7", false)]
    [InlineData("map_data/difficulties", false)]
    [InlineData("version", false)]
    public void AServerDoesntStartWithHalfABuild(string file, bool isOld)
    {
        IsOwn = false;
        string assets = ChangedAssets(static tables => (tables.continue_info![0].price, tables.map_data![6].moves) = (NewPrice, 77));
        string folder = Path.Combine(assets, "SpecData", "Prod"), path = Path.Combine(folder, file + ".bin");
        byte[] whole = File.ReadAllBytes(path);
        File.WriteAllBytes(path, isOld ? File.ReadAllBytes(Path.Combine(SpecDataSavePath.AssetsSavePath, file + ".bin")) : whole[..20]);
        Assert.Contains("Delete this folder", Assert.Throws<InvalidDataException>(() => StartServer(assets: assets)).Message);

        File.WriteAllBytes(path, whole);
        File.Copy(Path.Combine(folder, "map_data", "1.bin"), Path.Combine(folder, "map_data", "151.bin"));
        StartServer(assets: assets);
    }

    static void Open(Uri server)
    {
        ServerAddress.Use(Task.FromResult<Uri?>(server));
        ServerLinks.Fill();
        SpecDataManager.Instance.LoadLocalSpecData();
        Scenes.Register(nameof(E_SCENE.Lobby), static _ => { });
        ChangeScene();
    }

    static void Sync()
    {
        // A game that has just missed its server asks for no tables until it has found the server again.
        PlayUntil(static () => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified);
        int ends = 0;
        Play(() => SpecDataManager.Instance.LoadSpecData(isLoadLocalData: false, () => ends++));
        PlayUntil(() => ends > 0);
    }

    static int Price => SpecDataManager.Instance.specData.continue_info![0].price;

    static void ChangeScene()
    {
        Play(static () => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.None, 0, 0));
        PlayUntil(static () => !SceneControlManager.Instance.IsChanging);
    }

    static void AddRoom(ResGetSpecAllData tables, int last)
    {
        tables.mobile_version![0].max_episode = last;
        tables.episode!.Add(new() { id = 5 });
        foreach (var jobs in new[] { tables.job!, tables.job_build! })
            jobs.Add(new() { id = 999, episode_id = 5, type = "Room", prob_id = 1, star = 1, precede_build_id = "-1" });
    }

    /// <summary>Writes the game's tables with a change into a folder for the server, as a build does.</summary>
    string ChangedAssets(Action<ResGetSpecAllData> change)
    {
        var tables = new ResGetSpecAllData { map_data = [.. Enumerable.Range(1, 150).Select(static id => MapDataLoader.Load(id)!)] };
        foreach (var table in SpecTable.All)
            if (table.Load() is { } rows) table.Set(tables, rows);
        var versions = SpecVersions.LoadShipped();
        change(tables);

        string player = AppFolders.Writable, assets = Path.Combine(ServerFolder, "assets");
        AppFolders.Use(player, assets);
        foreach (var table in SpecTable.All) table.Save(table.Get(tables), saveInAssetsFolder: true);
        foreach (var row in versions)
        {
            string content = PacketDataSpecDataVersion.HashOf(SpecTable.All.Single(table => table.Name == row.spec_name).Get(tables));
            if (row.content != content) (row.version, row.content) = (row.version + 1, content);
        }
        SpecVersions.Save(versions, saveInAssetsFolder: true);
        AppFolders.Use(player);
        foreach (string file in Directory.GetFiles(Path.Combine(AppFolders.Assets, "texts"), "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(assets, Path.GetRelativePath(AppFolders.Assets, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
        return assets;
    }
}
