using Microsoft.Data.Sqlite;
using Velmorra.Engine.Storage;
using Velmorra.Server;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>The disk loses pages of the server's file.</summary>
public sealed class DamagedServerFileTests : ServerTest
{
    const int Players = 120, PageSize = 4096;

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
            // The end holds players only, one to a page.
            foreach (int fromEnd in new[] { 20, 50 }) Damage(fromEnd);
            var said = new List<string>();
            await using (await GameServer.Start(new() { Folder = ServerFolder, Assets = AppFolders.Assets, Port = 0, Report = said.Add })) { }
            string[] kept = Directory.GetFiles(ServerFolder, "*.damaged*");
            Assert.Equal(time, kept.Length);
            Assert.Contains(kept.Max(StringComparer.Ordinal)!, said.Single());
            int now = Count("player");
            Assert.InRange(now, left - 4, left - 1);
            Assert.Equal(now, Count("profile"));
            left = now;
        }
    }

    void Damage(int fromEnd)
    {
        using var file = File.OpenWrite(FilePath);
        file.Position = file.Length - fromEnd * PageSize;
        file.Write(Enumerable.Repeat((byte)0xa5, PageSize).ToArray());
    }

    int Count(string table)
    {
        using var data = new SqliteConnection($"Data Source={FilePath};Pooling=False");
        data.Open();
        using var command = data.CreateCommand();
        command.CommandText = $"select count(*) from {table}";
        return (int)(long)command.ExecuteScalar()!;
    }
}
