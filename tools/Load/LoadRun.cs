using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Velmorra.Server;

namespace Velmorra.Load;

/// <summary>A crowd at a server of its own, on this machine only.</summary>
public sealed class LoadRun : IDisposable
{
    /// <summary>At the start, when all come at once.</summary>
    const int AtOnce = 64;

    readonly Crowd crowd;
    readonly Action<string> say;
    readonly string folder = Directory.CreateTempSubdirectory("velmorra-load-").FullName;
    readonly Answers answers = new();
    readonly List<Visitor> visitors = [];
    ServerProcess server;
    double logins, megabytes;

    internal LoadRun(Crowd crowd, Action<string> say)
    {
        (this.crowd, this.say) = (crowd, say);
        long start = Stopwatch.GetTimestamp();
        crowd.Fill(folder).GetAwaiter().GetResult();
        say($"{crowd.Players} players in {crowd.Teams} teams, {new FileInfo(Path.Combine(folder, GameServer.FileName)).Length / 1e6:0} MB, filled in {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
        server = Start();
    }

    /// <summary>What was answered and isn't there any more.</summary>
    public List<string> Lost { get; } = [];

    /// <summary>Players who have been away for a week come back, one right after the other.</summary>
    public async Task LogInAll(TimeSpan time)
    {
        int next = 0, done = 0;
        long start = Stopwatch.GetTimestamp();
        await Task.WhenAll(Enumerable.Range(0, AtOnce).Select(_ => Task.Run(async () =>
        {
            while (Stopwatch.GetElapsedTime(start) < time && Interlocked.Increment(ref next) is var player && player < crowd.Players)
            {
                await new Visitor(crowd, player, answers).LogIn(server.Address);
                Interlocked.Increment(ref done);
            }
        })));
        logins = done / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// <summary>Those who are active play, and go on after each kill.</summary>
    public async Task Play(TimeSpan time, int kills)
    {
        for (int i = 0; i < crowd.Active; i++)
        {
            var visitor = new Visitor(crowd, crowd.ActivePlayer(i), answers);
            visitor.Missing += text => { lock (Lost) Lost.Add(text); };
            visitors.Add(visitor);
        }
        for (int part = 0; part <= kills; part++)
        {
            using var end = new CancellationTokenSource(time);
            string address = server.Address;
            var playing = visitors.ConvertAll(visitor => Task.Run(() => Play(visitor, address, time, end.Token)));
            try
            {
                while (!end.IsCancellationRequested) await Watch(end.Token);
            }
            catch (OperationCanceledException) { }
            if (part < kills)
            {
                server.Dispose();
                say($"Killed; answered until now: {visitors.Sum(static visitor => visitor.Wins.Count)} wins, {visitors.Sum(static visitor => visitor.Said.Count)} texts");
            }
            await Task.WhenAll(playing);
            if (part < kills) server = Start();
        }
        if (kills > 0) Audit();
    }

    /// <summary>One line for each path, then the figures.</summary>
    public void Tell()
    {
        say($"{"path",-36}{"answers",8}{"half",8}{"99%",8}{"slowest",8}  ms{"largest",9} KB");
        foreach (string path in answers.Paths)
            say($"{path,-36}{answers.Count(path),8}{answers.Within(path, 50),8:0.0}{answers.Within(path, 99),8:0.0}{answers.Within(path, 100),8:0.0}    {answers.Kilobytes(path),9:0.0}");
        say($"a save: {answers.Within(Paths.Save, 50):0.0} ms, 99 of 100 within {answers.Within(Paths.Save, 99):0.0} ms");
        say($"the slowest answer: {answers.Slowest.Wait:0} ms ({answers.Slowest.Path})");
        say($"rankings: {answers.Kilobytes(Paths.Players):0.0} KB of players, {answers.Kilobytes(Paths.Teams):0.0} KB of teams");
        say($"logins a second: {logins:0}");
        say($"memory: {megabytes:0} MB, {server.SecondsOfWork:0.0} s of work");
        foreach (string text in Lost) say($"LOST: {text}");
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    ServerProcess Start()
    {
        long start = Stopwatch.GetTimestamp();
        var started = new ServerProcess(folder);
        say($"Listening after {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
        return started;
    }

    /// <summary>They come one after the other within the first quarter.</summary>
    async Task Play(Visitor visitor, string address, TimeSpan time, CancellationToken end)
    {
        try
        {
            await Task.Delay(time / 4 * Random.Shared.NextDouble(), end);
            await visitor.Play(address, end);
        }
        catch (Exception error) when (error is OperationCanceledException or HttpRequestException or System.Net.WebSockets.WebSocketException or IOException) { }
        catch (InvalidOperationException error)
        {
            lock (Lost) Lost.Add(error.Message);
        }
    }

    async Task Watch(CancellationToken end)
    {
        megabytes = Math.Max(megabytes, server.Megabytes);
        await Task.Delay(500, end);
    }

    /// <summary>The server's file has all that was answered.</summary>
    void Audit()
    {
        server.Dispose();
        using var data = new SqliteConnection($"Data Source={Path.Combine(folder, GameServer.FileName)};Pooling=False");
        data.Open();
        foreach (var visitor in visitors)
        {
            foreach (int game in visitor.Wins) Find($"win {game}", "select count(*) from attempt where game_id = @0 and cleared = 1", game);
            foreach (var (team, time) in visitor.Said) Find($"text {time} of team {team}", "select count(*) from chat_message where team = @0 and time = @1", team, time);
        }
        data.Close();
        server = Start();

        void Find(string what, string sql, params ReadOnlySpan<object> values)
        {
            using var command = data.CreateCommand();
            command.CommandText = sql;
            for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i]);
            if ((long)command.ExecuteScalar()! == 0) Lost.Add(what);
        }
    }
}
