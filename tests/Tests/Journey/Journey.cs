using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Tests.Journey;

/// <summary>Weeks of a player's life: sessions with hours between them, some of which end with a kill, on a line that breaks.</summary>
sealed class Journey(int seed, bool hasServer) : IDisposable
{
    const float LongestBreak = 200;

    readonly World world = new(hasServer);
    readonly Random chance = new(seed);
    float lineChanges = float.MaxValue;

    public void Dispose() => world.Dispose();

    /// <summary>What went wrong on the way.</summary>
    public List<string> Faults { get; } = [];

    /// <param name="tell">Hears of each session, and of what went wrong in it.</param>
    public void Play(int toLevel, Action<string> tell)
    {
        for (int session = 1; session == 1 || PlayerDataManager.GetLocalUserData().gid < toLevel; session++)
        {
            string end = PlaySession(60 * (2 + chance.Next(30)));
            var record = PlayerDataManager.userData;
            tell($"session {session}: {Time.UnscaledNow:0} s, level {record?.gid}, {record?.coin} coins, {record?.star} stars, {record?.life} lives, {end}");
            world.Ledger.Entries.ForEach(entry => tell($"    {entry}"));
            world.Ledger.Entries.Clear();
            foreach (string fault in world.TakeTroubles()) tell($"FAULT {fault}");
            world.Pass(TimeSpan.FromMinutes(chance.Next(1200)));
        }
    }

    /// <summary>Answers how it ended.</summary>
    string PlaySession(float seconds)
    {
        world.Begin();
        lineChanges = hasServer ? 600 * chance.NextSingle() : float.MaxValue;
        var player = new Wanderer(chance);
        var dog = new Watchdog(player);
        while (Time.UnscaledNow < seconds)
        {
            if (Time.UnscaledNow >= lineChanges) ChangeLine();
            world.Step(isWaiting: !player.HasTargets && !SceneControlManager.IsIn(E_SCENE.Game));
            player.Play();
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
