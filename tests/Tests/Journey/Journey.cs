using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Tests.Journey;

/// <summary>Weeks of a player's life: sessions with hours between them, some of which end with a kill, on a line that breaks.</summary>
sealed class Journey(int seed, bool hasServer, bool isDrawn = false) : IDisposable
{
    const float LongestBreak = 200;

    readonly World world = new(hasServer) { IsDrawn = isDrawn };
    readonly Random chance = new(seed);
    float lineChanges = float.MaxValue;

    public void Dispose() => world.Dispose();

    /// <summary>What went wrong on the way.</summary>
    public List<string> Faults { get; } = [];

    /// <param name="tell">Hears of each session, and of what went wrong in it.</param>
    public void Play(int sessions, float minutes, Action<string> tell)
    {
        for (int session = 1; session <= sessions; session++)
        {
            string end = PlaySession(60 * minutes * (0.2f + 1.6f * chance.NextSingle()), tell);
            var record = PlayerDataManager.userData;
            tell($"session {session}: {Time.UnscaledNow:0} s, level {record?.gid}, {record?.coin} coins, {record?.star} stars, {record?.life} lives, league {record?.league_gid}, {PlayerNeeds.Clock.GetUtcNow():MM-dd HH:mm}, {end}");
            world.Ledger.Entries.ForEach(entry => tell($"    {entry}"));
            world.Ledger.Entries.Clear();
            foreach (string fault in world.TakeTroubles()) tell($"FAULT {fault}");
            world.Pass(TimeSpan.FromHours((chance.Next(6) == 0 ? 200 : 20) * chance.NextDouble()));
        }
        foreach (string line in world.Costs.Report()) tell($"COST {line}");
    }

    /// <summary>Answers how it ended.</summary>
    string PlaySession(float seconds, Action<string> tell)
    {
        world.Begin();
        lineChanges = hasServer ? 600 * chance.NextSingle() : float.MaxValue;
        var player = new Wanderer(chance);
        float nextLook = 600;
        var dog = new Watchdog(player);
        while (Time.UnscaledNow < seconds)
        {
            if (Time.UnscaledNow >= lineChanges) ChangeLine();
            world.Step(isWaiting: !player.HasTargets && !SceneControlManager.IsIn(E_SCENE.Game), player.IsResting);
            if (Time.UnscaledNow >= nextLook)
            {
                nextLook += 600;
                tell($"MEMORY after {Time.UnscaledNow:0} s: {GC.GetTotalMemory(forceFullCollection: true) >> 10} KB, process {Environment.WorkingSet >> 20} MB");
            }
            player.Play();
            if (world.Ledger.Faults.Count > 0) return "stuck " + string.Join("\n  did ", player.Deeds);
            if (world.IsOver) return "left by the player";
            if (dog.Look() is not { } trouble) continue;
            world.Troubles.Add(trouble);
            return "stuck";
        }
        if (chance.Next(2) == 0) return "killed";
        AppSignals.CloseWindow();
        return "closed";
    }

    void ChangeLine()
    {
        if (world.IsConnected) world.Disconnect();
        else world.Connect();
        lineChanges += LongestBreak * chance.NextSingle() * (world.IsConnected ? 5 : 1);
    }
}
