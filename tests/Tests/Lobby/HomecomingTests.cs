/*
 * Sends players with random debts and progress home to the lobby and checks that the record, the
 * counters and the panels agree afterwards. Prepare saves such a player and returns the coins due,
 * Start opens the lobby, Visit plays it frame by frame, and Restart stands for the program's
 * death. The helpers work out the expected coins from the same reward tables that the game loads,
 * so those must be loaded first. The other tests each follow one case: a broken connection, gifts
 * still in flight, and unlimited lives that arrive in a popup.
 */
using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Shop;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Tests.Lobby;

public sealed class HomecomingTests : LobbyVisit
{
    /// <summary>
    /// Longest is a number of frames. The two groups name the rewards of the present for coming
    /// back and of the first daily gift.
    /// </summary>
    const int Visits = 30, Longest = 60 * 60, Coins = 1000, PresentGroup = 922, FirstGiftGroup = 901;

    /// <summary>
    /// Whatever the player is owed, whatever fails, and whenever the program dies: everything is paid once, and the lobby can be
    /// used again.
    /// </summary>
    [Fact]
    public void AllIsPaidOnceAndTheLobbyIsThePlayersAgain()
    {
        // The seed differs from run to run, but stands in the failure messages. Visit 7 of seed
        // 1000 draws its choices from new Random(1007).
        int seed = Environment.TickCount;
        for (int visit = 0; visit < Visits; visit++)
        {
            var chance = new Random(seed + visit);
            string what = $"seed {seed}, visit {visit}";
            int coins = Coins + Prepare(chance);
            // Both facts are taken from what Prepare left behind, before the lobby runs or a
            // restart clears the game's state.
            bool isBack = Maybe(chance), isFirstShow = CorvaltonIngameManager.gameEndInfo.firstEnterEvent.Count > 0;
            bool hasGift = Maybe(chance);
            Start(isBack, hasGift);
            // A step that throws must not keep the rest from being paid or the input from coming
            // back.
            if (Maybe(chance)) HomeSteps.Offers = static () => throw new InvalidOperationException("a step fails");
            if (Maybe(chance))
            {
                // The program dies on the way.
                Visit(chance, chance.Next(600));
                // The saved files stay, so the second start must find what the first one left
                // unpaid, and must not pay the rest again.
                Restart();
                Start(isBack, hasGift);
            }
            Visit(chance, Longest);
            Frames(240);
            Assert.False(Lobby.IsComingHome, what);
            Assert.True(Lobby.HasInput, what);
            Assert.False(PlayerDataManager.isLockInteration, what);
            // The present counts only if its receipt is in the record. A missing list counts as no
            // receipt.
            if (PlayerDataManager.userData!.user_receipt_list?.Exists(static one => one.key.StartsWith("comeback:", StringComparison.Ordinal)) == true)
                coins += CoinsOf(PresentGroup);
            if (PlayerDataManager.userData!.attendance_info.Count > 0) coins += CoinsOf(FirstGiftGroup);
            Assert.True(coins == PlayerDataManager.Coin, $"{what}: {PlayerDataManager.Coin} coins instead of {coins}");
            // The counter is compared as well as the record, since coins could be booked without
            // being shown. Its text may contain thousands separators.
            Assert.True(coins
                == int.Parse(Lobby.GetRewardItemPos(ItemType.Coin)!.GetDown<Label>()!.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture), what);
            // If the win opened an event for the first time, unlimited lives must be running now.
            Assert.True(!isFirstShow || PlayerDataManager.RemainUnlimitedLifeSecond > 0, what);
            Assert.True(PlayerDataManager.RemainUnlimitedLifeSecond <= 0 || Lives == TimeText(PlayerDataManager.RemainUnlimitedLifeSecond), what);
            Assert.Empty(Dues.Of<GameEndInfo>());
            Assert.True(IsCollectionShown(), what);
            Assert.False(PopupManager.Instance.IsOpendedPopup() || Lobby.isStartTutorial, what);
            // No reached step of the pass may be left over: the saved step is the current one, and
            // the keys reach no further.
            Assert.True((PlayerDataManager.SeasonPass, 0) == (PlayerDataManager.currentSeasonLevel, SeasonPassKeys.Count().Reached), what);
            // The saved files go too, so the next visit doesn't inherit this player.
            Restart(isNew: true);
        }
    }

    /// <summary>
    /// The connection broke between a won level and the lobby, which adds the level's pieces to the collection only online. It must do so
    /// on a later visit.
    /// </summary>
    [Fact]
    public void PiecesOfACollectionOutliveABrokenConnection()
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        var won = new GameEndInfo { isBooked = true, collectionEnd = MNTimer.CollectEnd, eventCoinCount = { [EventType.BlockCollect] = 1 } };
        var player = new UserData { gid = 30, life = 5, episode_id = 1, user_due_list = [new(won)] };
        BeginCollection(player, step: 0, pieces: 0);
        Preferences.SetString("UserData", Json.Write(player));
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.isLoginSuccess = true;
        // The win is kept on the device only.
        PlayerDataManager.SaveUserData(uploadServer: false);
        ShopStart.Fill();
        // This start leaves the check for a server alone, unlike the one further down, so the
        // lobby can notice that it is offline and the piece must stay due.
        Start();
        WaitUntil(static () => !Lobby.IsComingHome);
        Assert.Equal(0, PlayerDataManager.GetCollectData()[^1].mission_value);

        Restart();
        Start(isBack: false, hasGift: false);
        WaitUntil(static () => !Lobby.IsComingHome);

        Assert.Equal((1, 0), (PlayerDataManager.GetCollectData()[^1].mission_value, Dues.Of<GameEndInfo>().Count));
    }

    [Fact]
    public void WhatIsDueWaitsForGiftsInFlight()
    {
        Enter(Player(episode: 2));
        bool hasBegun = false, isAsked = false;
        // Both steps are replaced before Init. The first switches the input off as flying gifts
        // do, and the second only notes that it was asked.
        HomeSteps.FirstCollection = () =>
        {
            hasBegun = true;
            Lobby.SetEventSystem(false);
            return null;
        };
        HomeSteps.Offers = () =>
        {
            isAsked = true;
            return null;
        };
        UIManagerLobby.isGetStar = true;
        Lobby.Init();
        WaitUntil(() => hasBegun);
        // The next step must hold back for as long as the input is off, here for 300 frames.
        Frames(300);
        Assert.False(isAsked || Lobby.HasInput);
        Lobby.SetEventSystem(true);
        WaitUntil(() => isAsked && !Lobby.IsComingHome);
    }

    [Fact]
    public void UnlimitedLivesCountWhenTheyArrive()
    {
        Enter(Player(episode: 2) with { life = 5 });
        WaitUntil(() => !Lobby.IsComingHome);
        string before = Lives;
        Lobby.GetNotification();
        WaitUntil(() => PopupManager.Instance.GetCurrentPopup() is PopupItemReward);
        Frames(120);
        // The time is already in the record while the popup is open, but the counter may change
        // only after it closes.
        Assert.True(PlayerDataManager.RemainUnlimitedLifeSecond > 0);
        Assert.Equal(before, Lives);
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(120);
        Assert.Equal(TimeText(PlayerDataManager.RemainUnlimitedLifeSecond), Lives);
    }

    /// <summary>What the counter of lives shows now.</summary>
    static string Lives
    {
        get
        {
            var counter = (CounterFrame)Lobby.GetRewardItemPos(ItemType.Life)!;
            // The panel is ticked by hand, so the text belongs to this moment and not to its last
            // update.
            counter.Get<HeartPanel>()!.Tick();
            return counter.Number.Text;
        }
    }

    static string TimeText(long seconds)
    {
        // The game's own formatter writes the expected text, so the test doesn't depend on a
        // format.
        var text = new Label(Look.Body);
        GameUtils.SetLocalizedTimeFormat(text, seconds);
        return text.Text;
    }

    static bool Maybe(Random chance) => chance.Next(2) == 0;

    /// <summary>
    /// Saves a player who may just have won a level, and may have an unclaimed step of last month's pass. Returns the coins that
    /// are due.
    /// </summary>
    static int Prepare(Random chance)
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        var player = new UserData { gid = Maybe(chance) ? 30 : 40, coin = Coins, life = 5, star = 4, episode_id = 1 };
        PlayerDataManager.IsSeasonPassIntroduced = Maybe(chance);
        int due = 0;
        if (Maybe(chance)) due = LeaveStepOfLastMonth(player);
        else BeginPass(player, chance);
        // A step equal to the ladder's length means that all steps are passed, and then there are
        // no pieces. Otherwise the pieces stay below the step's goal.
        int step = chance.Next(Ladder.Count + 1);
        BeginCollection(player, step, step < Ladder.Count ? chance.Next(Ladder[step].max_value) : 0);
        Preferences.SetString("UserData", Json.Write(player));
        // The record must be loaded before Win, which reads the player's level and collection from
        // it.
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.isLoginSuccess = true;
        if (chance.Next(4) > 0) due += Win(chance);
        PlayerDataManager.isShowNotification = Maybe(chance);
        PlayerDataManager.SaveUserData(uploadServer: false);
        return due;
    }

    static int Win(Random chance)
    {
        // The record already stands at the next level, so the level that was won is one lower.
        var won = CorvaltonIngameManager.gameEndInfo;
        (won.coinCount, won.level, won.isBooked, won.isLeague) = (chance.Next(60), PlayerDataManager.Level - 1, true, Maybe(chance));
        foreach (var type in Enum.GetValues<EventType>()) if (Maybe(chance)) won.eventCoinCount[type] = chance.Next(type == EventType.SeasonPass ? 40 : 4);
        won.collectionEnd = MNTimer.CollectEnd;
        // This replaces the count that the loop may have drawn. Up to twice the largest goal, less
        // one, lets a win complete several steps at once.
        int pieces = won.eventCoinCount[EventType.BlockCollect] = Maybe(chance) ? 0 : chance.Next(2 * Ladder.Max(static step => step.max_value));
        if (Maybe(chance)) won.firstEnterEvent.Add(EventType.TalentShow);
        if (!won.IsPaid) Dues.Keep(won);
        UIManagerLobby.isGetStar = true;
        return won.coinCount + CoinsOfSteps(pieces);
    }

    static List<SpecCollectData> Ladder => SpecDataManager.Instance.GetCollectDataList();

    /// <summary>Gives the player this progress in the running collection: a step, counted from 0, and the pieces for it.</summary>
    static void BeginCollection(UserData player, int step, int pieces)
    {
        var running = SpecDataManager.Instance.GetCurrentCollectEvent()!;
        // Missions count from 1, so step 0 is mission 1.
        player.user_collect_list.Add(new()
        {
            collection_event_id = running.id, collection_group_id = running.collection_group_id, collection_mission_id = step + 1,
            mission_value = pieces,
            updated_at = SpecNeeds.Calendar.PacificNow.ToString("yyyy.MM.dd HH:mm:ss", CultureInfo.InvariantCulture),
        });
    }

    /// <summary>The coins in the steps that the player completes with this many more pieces.</summary>
    static int CoinsOfSteps(int pieces)
    {
        var progress = PlayerDataManager.GetCollectData()[^1];
        // A player past the last step has nothing ahead, which gives 0 coins.
        var ahead = Ladder.Skip(progress.collection_mission_id - 1).ToList();
        int has = progress.mission_value + pieces;
        // A step counts if the goals up to and including it are covered. With goals of 10, 20 and
        // 30, a player in mission 2 with 5 pieces who wins 16 has 21: that covers 20 but not 50,
        // so only mission 2 pays. For a box, the reward's count is the number of its reward group.
        return ahead.Where((_, i) => ahead.Take(i + 1).Sum(static step => step.max_value) <= has)
            .Sum(static step => (ItemType)step.reward_item switch
            {
                ItemType.Coin => step.reward_count,
                ItemType.RewardBox => CoinsOf(step.reward_count),
                _ => 0,
            });
    }

    /// <summary>Whether the collection's panel over the room shows what the record says, or nothing once all steps are passed.</summary>
    static bool IsCollectionShown()
    {
        var progress = PlayerDataManager.GetCollectData()[^1];
        string? shown = MNCollectEvent.Instance.Object.GetDown<ProgressBar>()?.Counts.Text;
        // With 5 of 20 pieces the panel must read "5/20".
        return shown == (progress.collection_mission_id > Ladder.Count ? null
            : $"{progress.mission_value}/{Ladder[progress.collection_mission_id - 1].max_value}");
    }

    /// <summary>Puts the player on any step of this month's pass, which may just have been bought in a level.</summary>
    static void BeginPass(UserData player, Random chance)
    {
        var (now, steps) = (SpecNeeds.Calendar.PacificNow, SpecDataManager.Instance.specData.season_pass!);
        player.season_pass_step = chance.Next(steps.Count);
        // The extra keys stay below the smallest goal, so they never reach the next step. With
        // goals of 0, 10 and 15, step 1 gives 10 to 19 keys, and the next step needs 25.
        player.season_pass_key = steps.Take(player.season_pass_step + 1).Sum(static step => step.goal_value)
            + chance.Next(steps.Skip(1).Min(static step => step.goal_value));
        player.is_season_pass = chance.Next(2);
        // Only an owner of the pass can have just bought it.
        PlayerDataManager.isBuySeasonPass = player.is_season_pass == 1 && Maybe(chance);
        for (int column = 0; column < 2; column++) player.user_season_pass_reward_list.Add(new(0, now.Year, now.Month, column, 1));
    }

    static int LeaveStepOfLastMonth(UserData player)
    {
        // Year and month both come from the shifted date, so in January this is December of the
        // year before.
        var last = SpecNeeds.Calendar.PacificNow.AddMonths(-1);
        // A step without coins would leave nothing to count, so the first one that pays some is
        // taken.
        var step = SpecDataManager.Instance.specData.season_pass!.First(step => step.id > 0 && CoinsOf(step.reward_group_id) > 0);
        player.season_pass_step = step.id;
        player.user_season_pass_reward_list.Add(new(0, last.Year, last.Month, 0, 1));
        // The final 0, where the entry above has 1, leaves this step unclaimed.
        player.user_season_pass_reward_list.Add(new(step.id, last.Year, last.Month, 0, 0));
        return CoinsOf(step.reward_group_id);
    }

    /// <param name="isBack">
    /// Whether the server offers the present for coming back. It does so until it knows that the present was paid.
    /// </param>
    /// <param name="hasGift">Whether there is a gift of the day. For this the game must know the server's time.</param>
    static void Start(bool isBack, bool hasGift)
    {
        // The check for a server stays pending, so the lobby doesn't notice that the game is offline.
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        if (hasGift) ServerTime.SetServerTime((int)DateTimeOffset.UtcNow.ToUnixTimeSeconds(), "UTC");
        ShopStart.Fill();
        if (isBack) PlayerDataManager.ComebackReward = new() { id = 2, reward_group_id = PresentGroup };
        Start();
    }

    static int CoinsOf(int rewardGroup) =>
        SpecDataManager.Instance.GetRewardDataList(rewardGroup).FindAll(reward => reward.item_id == (int)ItemType.Coin).Sum(reward => reward.reward_count);

    static void Restart(bool isNew = false)
    {
        // The folder is noted before the reset and set again after it, so the next start reads the
        // same files.
        string folder = AppFolders.Writable;
        GameLoop.Reset();
        if (isNew && Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        AppFolders.Use(folder);
    }

    static void Visit(Random chance, int frames)
    {
        var player = new LobbyPlayer(chance) { IsInHaste = true };
        for (int i = 0; i < frames; i++)
        {
            Play(player.Play);
            // The visit ends early only after 300 frames, once the lobby is free of shows,
            // tutorials and popups. If that never happens it simply runs out, and the caller's
            // checks fail.
            if (i > 300 && Lobby is { HasInput: true, IsComingHome: false, isStartTutorial: false } && !PopupManager.Instance.IsOpendedPopup()) return;
        }
    }
}
