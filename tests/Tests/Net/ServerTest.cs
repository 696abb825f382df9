using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Server;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>The real game against the real server, each with a folder of its own.</summary>
public abstract class ServerTest : GameTest
{
    protected string ServerFolder { get; } = Path.Combine(Path.GetTempPath(), $"velmorra-server-{Guid.NewGuid():N}");

    /// <summary>The server's clock.</summary>
    protected TimeProvider Clock { get; set; } = TimeProvider.System;

    protected bool HoldsContests { get; set; }

    /// <summary>Whether the server is the game's own, for this machine only, and not one for many players.</summary>
    protected bool IsOwn { get; set; } = true;

    /// <summary>
    /// How long a player who has sent many chat messages at once must wait before each further one. Tests send messages faster than
    /// people, so by default there is no wait.
    /// </summary>
    protected TimeSpan ChatPause { get; set; }

    protected GameServer? Server { get; private set; }

    public override void Dispose()
    {
        StopServer();
        base.Dispose();
        if (Directory.Exists(ServerFolder)) Directory.Delete(ServerFolder, recursive: true);
        File.Delete(Backup);
        GC.SuppressFinalize(this);
    }

    protected Uri StartServer(int port = 0, ResponsePacket_GetBuildInfo? build = null, string? assets = null)
    {
        var options = new ServerOptions
        {
            IsOwn = IsOwn, Folder = ServerFolder, Assets = assets ?? AppFolders.Assets, Port = port, Build = build,
            Clock = Clock, HoldsContests = HoldsContests, ChatPause = ChatPause, Report = text => Assert.Fail(text),
        };
        Server = GameServer.Start(options).GetAwaiter().GetResult();
        return Server.Address;
    }

    protected void StopServer()
    {
        Server?.DisposeAsync().AsTask().Wait();
        Server = null;
    }

    /// <summary>Runs this SQL on the server's data. The server starts again at the same address, where a running game finds it.</summary>
    protected void Write(string sql)
    {
        int port = Server!.Address.Port;
        StopServer();
        Execute(sql, static command => command.ExecuteNonQuery());
        StartServer(port);
    }

    /// <summary>A number from the server's file, also while it runs.</summary>
    protected int Read(string sql) => Execute(sql, static command => (int)(long)command.ExecuteScalar()!);

    /// <summary>Makes a backup of the server's data, also while it runs.</summary>
    protected void BackUp() => Execute($"vacuum into '{Backup}'", static command => command.ExecuteNonQuery());

    /// <summary>Replaces the server's data with the backup. The server starts again at the same address.</summary>
    protected void Restore()
    {
        int port = Server!.Address.Port;
        LoseServerFile();
        Directory.CreateDirectory(ServerFolder);
        File.Move(Backup, Path.Combine(ServerFolder, GameServer.FileName));
        StartServer(port);
    }

    protected void LoseServerFile()
    {
        StopServer();
        Directory.Delete(ServerFolder, recursive: true);
    }

    /// <summary>Starts the program and plays until this holds.</summary>
    protected static void StartGame(Uri? server, Func<bool> until)
    {
        MainThread.Post(() => GameStart.Open(Task.FromResult(server)));
        PlayUntil(until);
    }

    /// <summary>Ends the program at once. The device keeps what is on its disk.</summary>
    protected static void EndGame()
    {
        string folder = AppFolders.Writable;
        GameLoop.Reset();
        AppFolders.Use(folder);
    }

    /// <summary>Wins more in this week's contest than all rivals.</summary>
    protected void Win(RankingEvent contest)
    {
        bool isLeague = contest == RankingEvent.League;
        string group = isLeague ? "league" : "game";
        var league = isLeague ? Ask("league/getLeagueInfo", [])["league_info"]! : null;
        for (int i = 0; i < 3; i++)
        {
            int game = (int)Ask($"{group}/gameStart", new() { ["gid"] = i + 1, ["original_gid"] = 1, ["league_id"] = (int?)league?["id"] })["game_id"]!;
            Ask($"{group}/gameEnd", new()
            {
                ["game_id"] = game, ["gid"] = i + 1, ["is_clear"] = 1, ["current_cup"] = 99, ["current_tiara"] = 99, ["league_id"] = (int?)league?["id"],
            });
        }
    }

    /// <summary>Sends a request as the player who is logged in, and returns the data of the reply.</summary>
    protected JsonNode Ask(string path, JsonObject packet) =>
        PlainClient.Post(Server!.Address.ToString(), path, packet.ToJsonString(), Velmorra.Net.NetworkManager.token!).GetAwaiter().GetResult()["data"]!;

    /// <summary>Saves the record on the server, and waits for the reply.</summary>
    protected static void Upload()
    {
        Play(PlayerDataManager.UploadUserData);
        PlayUntil(static () => !PlayerDataManager.IsUploadUnanswered);
    }

    protected static bool IsLoggedIn => Velmorra.Net.NetworkManager.token != null && PlayerDataManager.isLoginSuccess;

    string Backup => ServerFolder + ".copy";

    int Execute(string sql, Func<SqliteCommand, int> execute)
    {
        using var data = new SqliteConnection($"Data Source={Path.Combine(ServerFolder, GameServer.FileName)};Pooling=False");
        data.Open();
        using var command = data.CreateCommand();
        command.CommandText = sql;
        return execute(command);
    }
}
