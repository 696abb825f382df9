using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Plays a month of somebody who wins so many levels a day, in two visits. Tells how far each event's steps were climbed, which
/// popups came unasked, and whether the coins lasted. Levels are won at once; all else is played.
/// <c>dotnet run --project tests/Tests -- month WINS [DAYS]</c> starts it.
/// </summary>
sealed class Month(int winsPerDay)
{
    const int Level = 45, Visits = 2, MovesLeft = 3;
    const float LongestVisit = 3600, Answer = 0.5f;

    /// <summary>How many points a won level brings on average for the events that count hearts, helicopters and cookies, and for the pass.</summary>
    const double Hearts = 41, Helicopters = 3.5, Cookies = 1.3, Keys = 1.6;

    /// <summary>How often a first try is lost, by difficulty: see tools/Balance.</summary>
    static readonly double[] losses = [0.17, 0.36, 0.46];

    /// <summary>A Monday, and the first of a month.</summary>
    static readonly DateTimeOffset start = new(2026, 6, 1, 16, 0, 0, TimeSpan.Zero);

    readonly World world = new(seed: 2, hasServer: true, isDrawn: false, Level);
    readonly Random chance = new(winsPerDay);
    readonly Dictionary<string, int> popups = [];

    /// <summary>How far the player came in each event of each week.</summary>
    readonly SortedDictionary<string, string> reached = new(StringComparer.Ordinal);
    int wins, photos, continues, missed;
    Popup? popup;

    public void Live(int days)
    {
        for (int visit = 0; visit < days * Visits; visit++)
        {
            var time = start + TimeSpan.FromDays(1) * (visit / Visits) + TimeSpan.FromHours(8) * (visit % Visits);
            if (time > world.GetUtcNow()) world.Pass(time - world.GetUtcNow());
            int goal = winsPerDay * (visit + 1) / Visits;
            world.Begin();
            Visit(goal);
            foreach (string fault in world.Faults) Console.WriteLine($"FAULT {fault}");
            world.Faults.Clear();
            if (visit % Visits == Visits - 1)
                Console.WriteLine($"{world.GetUtcNow():ddd d}: {wins} wins, level {PlayerDataManager.Level}, {PlayerDataManager.Coin} coins, {PlayerDataManager.Star} stars, {photos} photos");
            world.End(isKilled: false);
        }
        foreach (var (ladder, step) in reached) Console.WriteLine($"{ladder}: {step}");
        Console.WriteLine($"photos: {photos}; continues paid: {continues - missed} of {continues}");
        Console.WriteLine($"popups that came unasked in {days * Visits} visits: {popups.Values.Sum()}, {string.Join(", ", popups.OrderByDescending(static kind => kind.Value).Select(static kind => $"{kind.Key} {kind.Value}"))}");
        world.Dispose();
    }

    /// <summary>
    /// How many wins it takes to finish a collection, if each win brings this many pieces. The goals of cookies are totals. In the
    /// other collections each step starts at zero.
    /// </summary>
    static int Wins(int ladder, double each)
    {
        var goals = SpecDataManager.Instance.specData.collection!.FindAll(row => row.group_id == ladder).ConvertAll(static row => row.goal_value);
        return (int)Math.Ceiling((ladder == 3 ? goals.Max() : goals.Sum()) / each);
    }

    void Visit(int goal)
    {
        var player = new Homebody { AtBoard = () => MainThread.Post(Win) };
        while (Time.UnscaledNow < LongestVisit && !world.IsOver)
        {
            world.Step(isWaiting: PlayerDataManager.userData == null, isResting: false);
            if (PlayerDataManager.userData == null || !PopupManager.IsLive) continue;
            LookAtPopups(player);
            // Once enough levels are won, the visit ends at the popup before the next level.
            if (wins >= goal && PopupManager.Instance.GetCurrentPopup()?.type == E_Popup.PopupGameStart) break;
            player.Play();
        }
        if (Time.UnscaledNow >= LongestVisit) Console.WriteLine($"the visit has no end: {PopupManager.Instance.GetCurrentPopup()?.type}");
        MainThread.Post(UseTickets);
        world.Step(isWaiting: false, isResting: false);
        NoteLadders();
    }

    void UseTickets()
    {
        while (PlayerDataManager.GetItemCount(ItemType.photo_album_ticket) > 0 && PlayerDataManager.CurrentPhoto != null)
            if (AlbumDraw.Take().IsLast) photos++;
    }

    void LookAtPopups(Homebody player)
    {
        var top = PopupManager.Instance.GetCurrentPopup();
        if (top != null && top != popup && popup?.type != E_Popup.PopupLoading_1 && UIManagerLobby.IsLive && Time.UnscaledNow - player.LastTouch > Answer)
            popups[$"{top.type}"] = popups.GetValueOrDefault($"{top.type}") + 1;
        popup = top;
    }

    void Win()
    {
        var level = InGameManager.Instance;
        var piece = new CollectInfo(BoardManager.Instance.GetBlocks(new BlockKey("N"), isSearchableCheck: false)[0]);
        foreach (var (key, mean) in new[] { ("NR", Hearts), ("S2", Helicopters) })
            for (int i = (int)(mean * (0.5 + chance.NextDouble()) + 0.5); i > 0; i--) level.CollectAssistant!.Collect(key, piece);
        wins++;
        if (chance.NextDouble() < losses[SpecDataManager.Instance.GetMapData()!.difficulty]) GoOn();
        level.move.Count = MovesLeft;
        level.SetState(InGameManager.GameState.Success);
    }

    /// <summary>Pays for five more moves, as after a lost try, if there are coins enough.</summary>
    void GoOn()
    {
        int price = SpecDataManager.Instance.specData.continue_info![0].price;
        continues++;
        if (PlayerDataManager.Coin < price) missed++;
        else PlayerDataManager.ConsumeCoin(price, ConsumeBy.Test, "", "");
    }

    void NoteLadders()
    {
        int week = (world.GetUtcNow() - start).Days / 7 + 1;
        if (PlayerDataManager.GetCollectData() is [var collection, ..])
            reached[$"week {week}, collection {collection.collection_group_id}"] =
                $"{collection.collection_mission_id - 1} of {SpecDataManager.Instance.specData.collection!.Count(row => row.group_id == collection.collection_group_id)} steps";
        if (PlayerDataManager.GetRunningPobbleCookieData() is { } cookies)
            reached[$"week {week}, cookies"] =
                $"{SpecDataManager.Instance.GetPobbleCookieCollectionSpecs().Count(goal => goal.goal_value <= cookies.mission_value)} of 3 boxes";
        if (PlayerDataManager.talentEventData is { } show) reached[$"week {week}, talent show"] = $"place {show.rank} with {show.goods} cups";
        reached["wins for the last step"] =
            $"hearts {Wins(1, Hearts)}, helicopters {Wins(2, Helicopters)}, cookies {Wins(3, Cookies)}, pass {SeasonPassKeys.AllKeys / Keys:0}";
        reached[$"pass in month {world.GetUtcNow().Month}"] =
            $"step {PlayerDataManager.SeasonPass} of {SeasonPassKeys.Steps.Count - 1}, {SeasonPassKeys.CoinsForSurplus()} coins in the safe";
    }
}
