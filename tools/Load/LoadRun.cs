using System.Diagnostics;
using System.Net.WebSockets;
using Velmorra.Server;

namespace Velmorra.Load;

/// <summary>Measures a server under load: starts one on this machine, and has a crowd of players use it.</summary>
public sealed class LoadRun : IDisposable
{
    /// <summary>How many players log in at the same time.</summary>
    const int AtOnce = 64;

    readonly Crowd crowd;
    readonly Action<string> say;
    readonly string folder = Directory.CreateTempSubdirectory("velmorra-load-").FullName;
    readonly List<Visitor> visitors = [];
    ServerProcess server = null!;
    double logins, megabytes;

    LoadRun(Crowd crowd, Action<string> say) => (this.crowd, this.say) = (crowd, say);

    public Answers Answers { get; } = new();

    /// <summary>Within how many milliseconds half of the saves were answered.</summary>
    public double SaveWait => Answers.Within(Visitor.SavePath, 50);

    /// <summary>The size of the largest ranking that the server has sent, in kilobytes.</summary>
    public double LargestRanking => Math.Max(Answers.Kilobytes(Visitor.PlayersPath), Answers.Kilobytes(Visitor.TeamsPath));

    /// <summary>The requests that went wrong, and what the server had confirmed but then lost.</summary>
    public List<string> Faults { get; } = [];

    /// <param name="crowd">The players and teams that the server knows.</param>
    /// <param name="say">Called with each line of text about the progress and the results.</param>
    public static async Task<LoadRun> Begin(Crowd crowd, Action<string> say)
    {
        var run = new LoadRun(crowd, say);
        long start = Stopwatch.GetTimestamp();
        await crowd.Fill(run.folder);
        say($"{crowd.Players} players in {crowd.Teams} teams, {new FileInfo(run.File).Length / 1e6:0} MB, filled in {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
        run.Start();
        return run;
    }

    string File => Path.Combine(folder, GameServer.FileName);

    /// <summary>Logs in players who have been away for a week, 64 at a time, until the time is up or all are logged in.</summary>
    public async Task LogInAll(TimeSpan time)
    {
        int next = 0, done = 0;
        long start = Stopwatch.GetTimestamp();
        await Task.WhenAll(Enumerable.Range(0, AtOnce).Select(_ => Task.Run(async () =>
        {
            while (Stopwatch.GetElapsedTime(start) < time && Interlocked.Increment(ref next) is var player && player < crowd.Players)
            {
                await new Visitor(crowd, player, Answers).LogIn(server.Address);
                Interlocked.Increment(ref done);
            }
        })));
        logins = done / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// <summary>Has the active players play. The server may be killed while they do: then it is started again, and they go on.</summary>
    /// <param name="time">How long they play before each kill, and after the last one.</param>
    /// <param name="kills">How often the server is killed.</param>
    public async Task Play(TimeSpan time, int kills = 0)
    {
        visitors.AddRange(Enumerable.Range(0, crowd.Active).Select(i => new Visitor(crowd, crowd.ActivePlayer(i), Answers)));
        for (int left = kills; left >= 0; left--)
        {
            using var end = new CancellationTokenSource();
            var playing = visitors.ConvertAll(visitor => Task.Run(() => Play(visitor.Play, server.Address, time, end.Token)));
            var strangers = new Answers();
            playing.AddRange(Enumerable.Range(1, crowd.Trouble).Select(i => Task.Run(() =>
                Play(new Visitor(crowd, crowd.Players - i, strangers).PlayForTrouble, server.Address, time, end.Token))));
            for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < time; await Task.Delay(500))
                megabytes = Math.Max(megabytes, server.Megabytes);
            if (left > 0) server.Dispose();
            await end.CancelAsync();
            await Task.WhenAll(playing);
            if (left > 0) Start();
        }
        if (kills == 0) return;
        server.Dispose();
        Faults.AddRange(Audit.FindLost(File, visitors));
        say($"{kills} kills; answered were {visitors.Sum(static visitor => visitor.Saves)} saves, {visitors.Sum(static visitor => visitor.Wins.Count)} wins and {visitors.Sum(static visitor => visitor.Said.Count)} texts; lost: {Faults.Count}");
        Start();
    }

    /// <summary>Prints one line for each path of the server, then the main figures.</summary>
    public void Tell()
    {
        say($"{"path",-36}{"answers",8}{"half",8}{"99%",8}{"slowest",8}  ms{"largest",9} KB");
        foreach (string path in Answers.Paths)
            say($"{path,-36}{Answers.Count(path),8}{Answers.Within(path, 50),8:0.0}{Answers.Within(path, 99),8:0.0}{Answers.Within(path, 100),8:0.0}    {Answers.Kilobytes(path),9:0.0}");
        say($"a save: {SaveWait:0.0} ms, 99 of 100 within {Answers.Within(Visitor.SavePath, 99):0.0} ms");
        say($"the slowest answer: {Answers.Slowest.Wait:0} ms ({Answers.Slowest.Path})");
        say($"rankings: {Answers.Kilobytes(Visitor.PlayersPath):0.0} KB of players, {Answers.Kilobytes(Visitor.TeamsPath):0.0} KB of teams");
        say($"logins a second: {logins:0}");
        say($"memory: {megabytes:0} MB");
        foreach (string fault in Faults) say($"FAULT {fault}");
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Start()
    {
        long start = Stopwatch.GetTimestamp();
        server = new(folder);
        say($"Listening after {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
    }

    /// <summary>
    /// Has one player play. The start is delayed at random, by up to a quarter of the time, so that
    /// not all players begin at once.
    /// </summary>
    async Task Play(Func<string, CancellationToken, Task> play, string address, TimeSpan time, CancellationToken end)
    {
        try
        {
            await Task.Delay(time / 4 * Random.Shared.NextDouble(), end);
            await play(address, end);
        }
        catch (Exception error) when (error is OperationCanceledException or HttpRequestException or WebSocketException or IOException) { }
        catch (InvalidOperationException error)
        {
            lock (Faults) Faults.Add(error.Message);
        }
    }
}
