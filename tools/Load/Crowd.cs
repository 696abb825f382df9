using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server;

namespace Velmorra.Load;

/// <summary>
/// The players and teams with which a server is filled before it is measured. Players are at all levels, have written in their
/// teams' chats and asked for lives, and have been away for a week.
/// </summary>
/// <param name="Players">How many players there are.</param>
/// <param name="Teams">How many teams they belong to.</param>
/// <param name="Active">How many of them play while the server is measured.</param>
/// <param name="Haste">How many times as fast as people they play.</param>
/// <param name="Finished">How many percent have finished all levels, and play this week's league.</param>
/// <param name="Days">How many days they have played before, three levels a day.</param>
/// <param name="Trouble">How many others log in only to hold up those who play.</param>
public sealed record Crowd(int Players = 50_000, int Teams = 5_000, int Active = 1_000, int Haste = 1, int Finished = 30, int Days = 60, int Trouble = 0)
{
    internal const int Day = 24 * 60 * 60, Levels = 110;

    const int FirstUid = 10_000_000, BeyondAll = 1000, Gifts = 60, OneInClosed = 10, OneInSmall = 10;

    /// <summary>
    /// The distance between the numbers of two active players. It is a prime number, so that every player
    /// is reached before one repeats.
    /// </summary>
    const long Step = 7919;

    internal static readonly long WeekAgo = DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 7 * Day;

    internal static string Device(int player) => $"device {player}";

    internal int Uid(int player) => FirstUid + player * (int.MaxValue / 2 / Players);

    /// <summary>The number of the i-th player who plays. Those who play are spread over all teams.</summary>
    internal int ActivePlayer(int i) => (int)(i * Step % Players);

    /// <summary>The team of a player. Some teams are so small that the server adds bots.</summary>
    int TeamOf(int player) => player % Teams % OneInSmall == 1 && player >= 2 * Teams ? player % Teams + 1 : player % Teams;

    /// <summary>Whether a player has finished all levels. Each team has some who have.</summary>
    bool HasFinished(int player) => (player + player / Teams) % 10 * 10 < Finished;

    /// <summary>Writes the database of a server with all these players. Starts a server first, which creates the tables.</summary>
    internal async Task Fill(string folder)
    {
        await using (await GameServer.Start(new ServerOptions { Folder = folder, Assets = AppFolders.Assets, Port = 0 })) { }
        using var data = new SqliteConnection($"Data Source={Path.Combine(folder, GameServer.FileName)};Pooling=False");
        data.Open();
        using var all = data.BeginTransaction();
        int first = 1 + (int)(long)Run("select max(id) from team")!;
        for (int team = 0; team < Teams; team++) AddTeam(first + team, team);
        for (int player = 0; player < Players; player++) AddPlayer(player, first + TeamOf(player));
        new Past(this, sql => Run(sql)).Write(first);
        all.Commit();

        void AddTeam(int id, int number)
        {
            Run("insert into team (id, name, logo, type, minimum_level, comment, created, updated, last_message) values (@0, @1, 1, @2, 0, 'We play', @3, @3, @4)",
                id, $"Team{number}", number % OneInClosed == 0 ? 2 : 1, WeekAgo, WeekAgo * 1000);
            foreach (int deed in new[] { 0, 1, 3, 5, 7 }) Run("insert into plan (team, deed, at, about) values (@0, @1, @2, 0)", id, deed, WeekAgo + deed * 60);
        }

        void AddPlayer(int player, int team)
        {
            int uid = Uid(player), level = HasFinished(player) ? BeyondAll : 1 + player * 7 % Levels;
            Run("insert into player values (@0, @1, @2, @2, null)", uid,
                Json.Write(Record(uid, player, Math.Min(level, Levels)) with { gid = level }), WeekAgo - player);
            Run("insert into device values (@0, @1)", SHA256.HashData(Encoding.UTF8.GetBytes(Device(player))), uid);
            Run("insert into team_player (uid, team, status, role, since) values (@0, @1, 2, @2, @3)", uid, team, player < Teams ? 9 : 0, WeekAgo - Day);
        }

        object? Run(string sql, params ReadOnlySpan<object> values)
        {
            using var command = data.CreateCommand();
            command.CommandText = sql;
            for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i]);
            return command.ExecuteScalar();
        }
    }

    /// <summary>A player's record, as large as those of real players at this level.</summary>
    static UserData Record(int uid, int player, int level) => new()
    {
        uid = uid, nickname = $"Player{player}", league_gid = 1, coin = 1000, life = 5, sync_version = 1,
        user_item_list = [.. Enumerable.Range(1, 21).Select(static item => new UserItemData_Real(item, 5))],
        user_episode_list = [.. Enumerable.Range(0, level / 3)
            .Select(static i => new UserEpisodeData { episode_id = i / 8 + 1, prop_id = i % 8, build_state = 1, build_gid = i * 3 })],
        user_shop_period_list = [.. Enumerable.Range(1, level / 10).Select(static shop => new UserShopGoodsData(shop, 1, "06/30/2026 23:28"))],
        user_receipt_list = level < 10 ? null
            : [.. Enumerable.Range(0, Math.Min(level, Gifts))
                .Select(i => new UserReceiptData { key = $"card:{i}", received = WeekAgo - i, goods = [new(2, 5)] })],
    };
}
