using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Plays weeks of a player's life: sessions with hours or days between them, some of which end with a kill, on a connection that
/// breaks.
/// <c>dotnet run --project tests/Tests -- journey SEED SESSIONS MINUTES [offline] [drawn] [unlucky] [from LEVEL]</c> tells how it
/// goes. With "unlucky" the player has all <see cref="Mishaps"/> too, and two devices; from level 60 on everything is open.
/// </summary>
sealed class Journey(int seed, bool hasServer, bool isDrawn = false, int firstLevel = 1) : IDisposable
{
    const float LongestBreak = 200, BetweenLooks = 600, Quiet = 5;
    const int BetweenMeetings = 10;

    readonly World world = new(seed, hasServer, isDrawn, firstLevel);
    readonly Random chance = new(seed);
    readonly HashSet<E_Popup> seen = [];
    Mishaps? mishaps;
    float lineChanges, nextLook;

    /// <summary>Gets the report, line by line: each session, all that was gained and spent, and what went wrong.</summary>
    public Action<string> Tell { get; init; } = static _ => { };

    public bool IsUnlucky { init => mishaps = value ? new(world, chance) : null; }

    public List<string> Faults { get; } = [];

    public void Dispose() => world.Dispose();

    /// <param name="minutes">How long a session lasts on average.</param>
    public void Play(int sessions, float minutes)
    {
        for (int session = 1; session <= sessions; session++)
        {
            if (mishaps?.Strike() is [_, ..] news) Tell($"before session {session}: {news}");
            string end = PlaySession(60 * minutes * (0.5f + chance.NextSingle()));
            if (PlayerDataManager.userData is { } record)
                Tell($"session {session} of {Time.UnscaledNow:0} s until {world.GetUtcNow():MM-dd HH:mm}: {end} at level {record.gid}, league {record.league_gid}, room {record.episode_id}; {record.coin} coins, {record.star} stars, {record.life} lives");
            world.End(isKilled: end == "killed");
            if (mishaps != null && (session % BetweenMeetings == 0 || session == sessions)) Meet();
            foreach (string entry in world.Ledger.TakeEntries()) Tell($"    {entry}");
            foreach (string fault in world.Faults) Tell($"FAULT {fault}");
            Faults.AddRange(world.Faults);
            world.Faults.Clear();
            world.Pass(TimeSpan.FromHours((chance.Next(6) == 0 ? 200 : 20) * chance.NextDouble()));
        }
        foreach (string line in world.Costs.Report()) Tell(line);
        Tell($"never seen: {string.Join(", ", PopupTemplates.List().dicPopupList.Keys.Except(seen))}");
    }

    /// <summary>Plays one session and returns how it ended.</summary>
    string PlaySession(float seconds)
    {
        world.Begin();
        lineChanges = hasServer ? 600 * chance.NextSingle() : float.MaxValue;
        nextLook = BetweenLooks;
        var player = new Wanderer(chance);
        var dog = new Watchdog(player);
        var neighbour = new Neighbour(chance);
        while (Time.UnscaledNow < seconds)
        {
            if (Time.UnscaledNow >= lineChanges) ChangeLine();
            if (Time.UnscaledNow >= nextLook) LookAtMemory();
            world.Step(isWaiting: !player.HasTargets && !SceneControlManager.IsIn(E_SCENE.Game), player.IsResting);
            player.Play();
            mishaps?.Live();
            if (mishaps?.IsFatal == true) return "killed";
            if (mishaps?.HasEnough == true) break;
            if (world.Server.IsUp) neighbour.Live(world.Server.Address!, Tell);
            if (PopupManager.Instance.GetCurrentPopup() is { } popup) seen.Add(popup.type);
            if (world.IsOver) return "left";
            if (world.Faults.Count == 0 && dog.Look() is { } stuck) world.Faults.Add(stuck);
            if (world.Faults.Count == 0) continue;
            world.Faults.Add(string.Join("\n  ", player.Deeds.Prepend("what the player did last:")));
            return "broken off";
        }
        if (chance.Next(2) == 0) return "killed";
        AppSignals.CloseWindow();
        return "closed";
    }

    /// <summary>
    /// Brings both devices online in turn, until neither has anything new for the other. Then both must have the same, and nothing
    /// may be missing.
    /// </summary>
    void Meet()
    {
        mishaps!.BringLuck();
        string[] has = [Visit(), Visit(), Visit()];
        world.Ledger.CheckGifts();
        if (has[1] != has[2]) world.Faults.Add($"the devices don't agree:\n  {string.Join("\n  ", has)}");
    }

    /// <summary>Starts the game on the other device, waits for its login, and returns what the player has there.</summary>
    string Visit()
    {
        world.ChangeDevice();
        world.Begin();
        var player = new Wanderer(chance);
        float end = float.MaxValue;
        while (Time.UnscaledNow < end)
        {
            world.Step(isWaiting: true, isResting: false);
            if (end < float.MaxValue) continue;
            if (PlayerDataManager.isLoginSuccess) end = Time.UnscaledNow + Quiet;
            else player.Play();
        }
        string has = world.Ledger.Standing;
        AppSignals.CloseWindow();
        world.End(isKilled: false);
        return has;
    }

    void ChangeLine()
    {
        if (world.Server.IsUp) world.Server.Stop();
        else world.Server.Start();
        lineChanges += LongestBreak * chance.NextSingle() * (world.Server.IsUp ? 5 : 1);
    }

    void LookAtMemory()
    {
        nextLook += BetweenLooks;
        Tell($"memory after {Time.UnscaledNow:0} s: {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB of objects, {Environment.WorkingSet >> 20} MB in all");
    }
}
