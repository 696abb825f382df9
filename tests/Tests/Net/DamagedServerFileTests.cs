using System.Text;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server;
using Velmorra.Tests.Teams;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>The disk loses pages of the server's file.</summary>
public sealed class DamagedServerFileTests : ServerTest
{
    const int Players = 120, PageSize = 4096;

    /// <summary>SQL that adds a hundred players. The record of one has lost its first letter.</summary>
    const string People = """
        pragma ignore_check_constraints = on;
        with recursive n(i) as (select 1 union all select i + 1 from n where i < 100)
        insert into player select 10000000 + i, substr(json_object('nickname', 'Ann', 'gid', 30, 'is_season_pass', 0), 1 + (i = 50)), 1, 1, randomblob(32) from n;
        insert into device select saved_by, uid from player;

        """;

    string FilePath => Path.Combine(ServerFolder, GameServer.FileName);

    [Fact]
    public async Task WhatCanStillBeReadGoesOn()
    {
        StartServer();
        Write($"""
            with recursive n(i) as (select 1 union all select i + 1 from n where i < {Players})
            insert into player select 10000000 + i * 1000, json_object('nickname', 'Player' || i, 'gid', 30, 'is_season_pass', 0, 'stage', hex(zeroblob(1500))), 1, 1, null from n;
            """);
        StopServer();
        int left = Players;
        for (int time = 1; time <= 2; time++)
        {
            // The end of the file holds players only, one to a page.
            foreach (int fromEnd in new[] { 20, 50 }) Damage(fromEnd);
            string said = await Mend();
            string[] kept = Directory.GetFiles(ServerFolder, "*.damaged*");
            Assert.Equal(time, kept.Length);
            Assert.Contains(kept.Max(StringComparer.Ordinal)!, said);
            int now = Count("player");
            Assert.InRange(now, left - 4, left - 1);
            Assert.Equal(now, Count("profile"));
            left = now;
        }
    }

    /// <summary>
    /// The power failed right after a repair, while the damaged file was being replaced. The next start must go on with the repaired one.
    /// </summary>
    [Fact]
    public void ARepairThatWasCutOffIsFinished()
    {
        StartServer();
        Write(People);
        StopServer();
        File.Move(FilePath, FilePath + ".repaired");
        foreach (string part in new[] { "", "-shm" }) File.WriteAllText(FilePath + part, "damaged");

        StartServer();

        Assert.Equal(100, Count("player"));
        Assert.Equal("damaged", File.ReadAllText(FilePath + ".damaged"));
    }

    /// <summary>A sector of zeros where a table begins. Only what lay there is lost, and the operator hears which table it was.</summary>
    [Theory]
    [InlineData("sqlite_schema")]
    [InlineData("player")]
    [InlineData("device")]
    [InlineData("photo")]
    [InlineData("contest_place")]
    [InlineData("sqlite_sequence")]
    public async Task TheServerStartsWhateverIsLost(string table)
    {
        StartServer();
        Write(People + """
            insert into photo select uid, 1, 1, '1,2', null from player;
            insert into contest_group values (1, 2, 1, 1);
            insert into contest_place (group_id, uid, first_game) select 1, uid, 0 from player;
            """);
        StopServer();
        int page = table == "sqlite_schema" ? 1 : Read($"select rootpage from sqlite_schema where name = '{table}'");
        using (var file = File.OpenWrite(FilePath))
        {
            file.Position = page * PageSize - 512;
            file.Write(new byte[512]);
        }
        string said = await Mend();
        if (!table.StartsWith("sqlite", StringComparison.Ordinal)) Assert.Contains($" {table}", said[said.IndexOf("Not all", StringComparison.Ordinal)..]);
        foreach (string other in new[] { "player", "photo", "contest_place", "device" })
            if (table != "sqlite_schema") Assert.InRange(Count(other), other == table || table == "player" ? 1 : 100, 100);
    }

    /// <summary>The file keeps the statement that has created each table. The wrong letter is in one of these.</summary>
    [Theory]
    [InlineData("saved_by blob)", "saved_by blob(")]
    [InlineData("device (id blob", "device (ie blob")]
    public async Task AWrongLetterInTheListOfTablesHidesNone(string sound, string damaged)
    {
        StartServer();
        Write(People);
        StopServer();
        var latin = Encoding.Latin1;
        await File.WriteAllTextAsync(FilePath, (await File.ReadAllTextAsync(FilePath, latin)).Replace(sound, damaged, StringComparison.Ordinal), latin);

        Assert.DoesNotContain("Not all", await Mend(), StringComparison.Ordinal);
        Assert.Equal((100, 100), (Count("player"), Count("device")));
    }

    /// <summary>
    /// A game is still open on one device, while the player has gone on with another. The list of who knows the latest record is lost. The
    /// first device must log in before it can save.
    /// </summary>
    [Fact]
    public async Task AnOldRecordIsNotSavedOverANewerOne()
    {
        string server = StartServer().ToString();
        var (open, _) = await PlainClient.LogIn(server, "a");
        var (newer, _) = await PlainClient.LogIn(server, "a");
        Assert.Equal(200, await PlainClient.Save(server, newer, "a", coin: 500, version: 5));
        StopServer();
        int page = Read("select rootpage from sqlite_schema where name = 'reader'");
        using (var file = File.OpenWrite(FilePath))
        {
            file.Position = (page - 1) * PageSize;
            file.Write(new byte[PageSize]);
        }
        await Mend();

        server = StartServer().ToString();
        Assert.Equal(409, await PlainClient.Save(server, open, "a", coin: 1, version: 9));
        var (token, record) = await PlainClient.LogIn(server, "a");
        Assert.Equal((500, 200), ((int)record["coin"]!, await PlainClient.Save(server, token, "a", coin: 501, version: 9)));
    }

    /// <summary>
    /// One letter of the player's row is wrong, anywhere. The next login must give the player everything back: what the server
    /// can't read comes from the game.
    /// </summary>
    [Theory]
    [InlineData("\"coin\":", "\"coin\";")]
    [InlineData("\"coin\"", "\"join\"")]
    [InlineData("\"gid\":", "\"gid\":x")]
    [InlineData("\"gid\":", "\"uid\":")]
    [InlineData("[{\"item_id\":", "[{\"item_id\":x")]
    [InlineData("item_value", "item_valve")]
    [InlineData("{", "")]
    public void AWrongLetterInAPlayersRowShutsNobodyOut(string sound, string damaged)
    {
        var server = StartServer();
        StartGame(server, static () => IsLoggedIn);
        Play(static () =>
        {
            PlayerDataManager.GainCoin(70, EarnedBy.Default, "", "");
            PlayerDataManager.GainItem(ItemType.BoosterHammer, 3, EarnedBy.Default, "", "");
            PlayerDataManager.LevelClear(PlayerDataManager.Level);
            PlayerDataManager.SaveUserData(uploadServer: true);
        });
        PlayUntil(static () => PlayerDataManager.lastServerData?.gid == 2);
        var known = (PlayerDataManager.UserID, PlayerDataManager.Coin, PlayerDataManager.Level, PlayerDataManager.GetItemCount(ItemType.BoosterHammer));
        EndGame();
        // Makes it look as if another device had saved last, so that the server's record counts.
        Write($"""
            pragma ignore_check_constraints = on; drop trigger profile_changes;
            update player set record = replace(record, '"sync_version":', '"sync_version":9');
            update player set record = substr(record, 1, instr(record, '{sound}') - 1) || '{damaged}' || substr(record, instr(record, '{sound}') + {sound.Length})
            """);

        StartGame(Server!.Address, static () => IsLoggedIn);
        PlayUntil(static () => !PlayerDataManager.IsUploadUnanswered);
        Assert.Equal(known,
            (PlayerDataManager.UserID, PlayerDataManager.Coin, PlayerDataManager.Level, PlayerDataManager.GetItemCount(ItemType.BoosterHammer)));
        Assert.Equal(1, Count("damaged_record"));
    }

    /// <summary>Starts the server, which finds the damage while it runs, and goes on. Returns its report.</summary>
    async Task<string> Mend()
    {
        var said = new List<string>();
        await using var server = await GameServer.Start(new() { Folder = ServerFolder, Assets = AppFolders.Assets, Port = 0, Report = said.Add });
        await ChatClient.Until(() => said.Count > 0);
        Assert.Equal(401, await PlainClient.Save(server.Address.ToString(), "nobody's", "a", coin: 1, version: 1));
        return said.Single();
    }

    void Damage(int fromEnd)
    {
        using var file = File.OpenWrite(FilePath);
        file.Position = file.Length - fromEnd * PageSize;
        file.Write(Enumerable.Repeat((byte)0xa5, PageSize).ToArray());
    }

    int Count(string table) => Read($"select count(*) from {table}");
}
