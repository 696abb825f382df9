using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;
using Xunit;

namespace Velmorra.Tests.Data.Spec;

public class SpecSyncTests : SpecTest
{
    readonly FakeSpecServer server = new();
    int completed;

    public SpecSyncTests()
    {
        SpecNeeds.Server = server;
        Load(
            ("option", """[{"option_id":"LIFE_MAX_COUNT","option_value":"6"}]"""),
            ("item", """[{"id":4,"name":"old"}]"""));
    }

    void Sync()
    {
        completed = 0;
        server.Asked.Clear();
        Play(() => Data.LoadSpecData(isLoadLocalData: false, () => completed++));
        PlayUntil(() => completed > 0);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void StaleTablesAreStoredAndUsedAndOnlyThoseAreNotAskedForAgain()
    {
        server.Versions = """
            [{"spec_name":"option","version":2},{"spec_name":"item","version":3},{"spec_name":"reward","version":4},
             {"spec_name":"map_data","version":5},{"spec_name":"no_table","version":6}]
            """;
        server.Tables = """
            {"option":[{"option_id":"LIFE_MAX_COUNT","option_value":"8"}],
             "map_data":[{"id":3,"moves":11}]}
            """;
        Sync();

        Assert.Equal(["spec/getSpecDataVersion", "spec/getSpecData option,item,reward,map_data,no_table", "spec/getSpecDataVersion"], server.Asked);
        Assert.Equal((8, "old"), (OptionDataManager.LifeMaxCount, Data.GetItemData(ItemType.PreBoosterHBomb)?.name));
        Assert.Equal((11, 5, 1), (Data.GetCommonMapData(3)?.moves, Data.mapDataVersion, Data.GetSpecVersion("item")));
        Assert.Null(Data.specData.map_data);

        Sync();
        Assert.Equal("spec/getSpecData item,reward", server.Asked[1]);

        Data.Destroy();
        Frames(1);
        Data.LoadLocalSpecData();
        Assert.Equal(8, OptionDataManager.LifeMaxCount);
    }

    /// <summary>The game has a newer table of options than the server, and the same rewards. Only the items are newer on the server.</summary>
    [Fact]
    public void OnlyOtherAndNewerTablesAreLoaded()
    {
        SpecVersions.Save([Row("option", 9, "c"), Row("reward", 1, "a"), Row("item", 1, "a")], saveInAssetsFolder: true);
        Data.LoadLocalSpecData();
        server.Tables = """{"item":[{"id":4,"name":"new"}]}""";

        server.Versions = Json.Write(new[] { Row("option", 2, "a"), Row("reward", 2, "a"), Row("item", 2, "b") });
        Sync();
        Assert.Equal("spec/getSpecData item", server.Asked[1]);

        server.Versions = Json.Write(new[] { Row("option", 3, "b"), Row("reward", 2, "a"), Row("item", 2, "b") });
        Sync();
        Assert.Equal(["spec/getSpecDataVersion"], server.Asked);

        static PacketDataSpecDataVersion Row(string table, int version, string content) => new() { spec_name = table, version = version, content = content };
    }

    /// <summary>
    /// The game shipped with version 5. It uses what its server has changed since, even if the server then goes back to an earlier build, or
    /// if the game goes from a staging server to the live one. Tables that are older than the game are never used.
    /// </summary>
    [Fact]
    public void TheGameFollowsItsServerBackUntilItsOwnTablesAreNewer()
    {
        SpecVersions.Save([Row(5)], saveInAssetsFolder: true);
        Data.LoadLocalSpecData();
        foreach (var (version, lives) in new[] { (9, 9), (7, 7), (3, 6), (5, 6), (7, 7) })
        {
            server.Versions = Json.Write(new[] { Row(version) });
            server.Tables = $$"""{"option":[{"option_id":"LIFE_MAX_COUNT","option_value":"{{version}}"}]}""";
            Sync();
            Assert.Equal(lives, OptionDataManager.LifeMaxCount);
        }

        static PacketDataSpecDataVersion Row(int version) => new() { spec_name = "option", version = version, content = $"{version}" };
    }

    /// <summary>The options are already on the disk when the levels can't be saved.</summary>
    [Fact]
    public void TablesThatCantAllBeSavedAreNotMixedWithOlderOnes()
    {
        server.Versions = """[{"spec_name":"option","version":2},{"spec_name":"map_data","version":2}]""";
        server.Tables = """{"option":[{"option_id":"LIFE_MAX_COUNT","option_value":"8"}],"map_data":[{"id":3},{"id":3}]}""";
        Sync();
        Data.LoadLocalSpecData();

        Assert.Equal(6, OptionDataManager.LifeMaxCount);
        Assert.False(Directory.Exists(SpecDataSavePath.PersistentDataSavePath));
    }

    /// <summary>
    /// A league has begun, and the game needs its row of the design tables. While the game is offline, it tries to get the row
    /// again and again. Once online, it must ask the server only once.
    /// </summary>
    [Fact]
    public void HoursWithoutALineEndInOneSync()
    {
        _ = BackgroundSyncManager.Instance;
        Frames(200 * 60);

        PlayerDataManager.buildInfo = new();

        PlayUntil(() => server.Asked.Count > 0);
        Frames(60);
        Assert.Single(server.Asked);
    }

    [Theory]
    [InlineData("""{"option":[{"option_id":"LIFE_MAX_COUNT","option_value":"9"}]}""", 0, 9)]
    [InlineData("""{"option":[{"option_id":"LIFE_MAX_COUNT","option_value":"9"}],"item":[{"id":null}]}""", 1, 6)]
    [InlineData(null, 1, 6)]
    public void TheShippedCopyIsRenewedFromTheServerOrStaysAsItIs(string? tables, int exitCode, int lives)
    {
        (server.Versions, server.Tables) = ("""[{"spec_name":"option","version":4}]""", tables);
        int quits = 0;
        AppSignals.Quit += () => quits++;
        try
        {
            Enter(new SceneObject()).Add(new SceneSaveLocalSpecData());
            Frames(1);
            Assert.Equal((1, exitCode), (quits, Environment.ExitCode));
        }
        finally
        {
            Environment.ExitCode = 0;
        }
        Data.LoadLocalSpecData();
        Assert.Equal((lives, exitCode == 0), (OptionDataManager.LifeMaxCount, SpecVersions.Load().Exists(static row => row.version == 4)));
    }

    [Theory]
    [InlineData(true, "[]", "{}", 0)]
    [InlineData(false, null, null, 1)]
    [InlineData(false, "[]", null, 1)]
    [InlineData(false, "{\"not\":\"a list\"}", null, 1)]
    [InlineData(false, """[{"spec_name":"option","version":2}]""", null, 2)]
    [InlineData(false, """[{"spec_name":"option","version":2}]""", "[]", 3)]
    [InlineData(false, """[{"spec_name":"option","version":2}]""", """{"option":null}""", 3)]
    [InlineData(false, """[{"spec_name":"option","version":2},{"spec_name":"item","version":2}]""",
        """{"option":[{"option_id":"LIFE_MAX_COUNT","option_value":"8"}],"item":[{"id":null}]}""", 3)]
    public void WhateverGoesWrongTheCallbackRunsOnceAndTheTablesStay(bool offline, string? versions, string? tables, int requests)
    {
        (server.IsOffline, server.Versions, server.Tables) = (offline, versions, tables);

        Sync();

        Assert.Equal((requests, 6, 1), (server.Asked.Count, OptionDataManager.LifeMaxCount, Data.GetSpecVersion("option")));
    }
}
