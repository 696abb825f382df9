using System.Globalization;
using System.Text.RegularExpressions;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Shop;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Lobby;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Tests.Shop;

/// <summary>A player of the monthly pass. The clock starts in March 2024.</summary>
public sealed partial class PassMonthsTests : LobbyVisit
{
    const int Months = 4, LongestVisit = 1500;

    readonly TestClock clock = new();
    readonly TestReports reports = new();

    /// <summary>How far a player has come in a month's pass. This decides what the player is owed for the month.</summary>
    readonly record struct Track(int Month, int Level, int Keys, bool IsOwned, bool IsKnown);

    static Track Present => new(PlayerDataManager.GetSeasonPassData(0).Find(static entry => entry.is_season_pass == 0)?.month ?? 0,
        PlayerDataManager.SeasonPass, PlayerDataManager.SeasonPassKey, PlayerDataManager.IsSeasonPass, PlayerDataManager.IsSeasonPassIntroduced);

    /// <summary>The player wins, claims and buys at random, and the program dies at random moments.</summary>
    [Fact]
    public void EveryMonthPaysEachGiftOnce()
    {
        int seed = Environment.TickCount, closed = 0;
        var chance = new Random(seed);
        var player = Player(1);
        player.gid = 40;
        Preferences.SetString("UserData", Json.Write(player));
        Track before = default;
        for (var end = clock.Utc.AddMonths(Months); clock.Utc < end; clock.Utc = clock.Utc.AddHours(chance.Next(24, 24 * 6)))
        {
            Enter(keys: chance.Next(4) == 0 ? 0 : chance.Next(chance.Next(1, 200)));
            var taps = new LobbyPlayer(chance);
            for (int frames = chance.Next(LongestVisit); frames > 0; frames--)
            {
                Play(taps.Play);
                var now = Present;
                if (before.Month != 0 && now.Month != before.Month)
                {
                    Assert.True(Owed(before) == Paid(), $"seed {seed}, {before}:\n{Owed(before)}\n{Paid()}");
                    reports.Lines.Clear();
                    closed++;
                }
                before = now;
            }
            Die();
        }
        Assert.True(closed is Months - 1 or Months, $"seed {seed}: {closed} months");
    }

    /// <summary>
    /// The month ends while the popup with the pass is open. The popup must close, since its gifts have just been paid and can't be
    /// claimed any more.
    /// </summary>
    [Fact]
    public void ATrackThatIsOpenAsItsMonthEndsGivesWay()
    {
        EnterAtRest();
        ((PopupSeasonPass)PopupManager.Instance.Open(E_Popup.PopupVIPPass)).Init(isInit: true, preKey: 0, isSld: true);
        Frames(30);

        clock.Utc = clock.Utc.AddMonths(1);
        Frames(30);

        Assert.IsType<PopupVIPPassEnd>(PopupManager.Instance.GetCurrentPopup());
    }

    /// <summary>
    /// The pass is introduced: a popup opens, and then a lesson that points at the pass's button or, for players who have had it, the track.
    /// As the month ends, the button disappears. So the lesson must end too, and the track must not open any more.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void TheIntroductionOfThePassEndsWithItsMonth(bool hasLessonBegun, bool isTaught)
    {
        EnterAtRest();
        Preferences.SetBool("InitSeasonTutorial", isTaught);
        PlayerDataManager.IsSeasonPassIntroduced = false;
        Lobby.Run(HomeSteps.PassStart()!);
        var introduction = PopupManager.Instance.GetCurrentPopup()!;
        if (hasLessonBegun) introduction.OnPopupClose();
        Frames(30);
        Assert.Equal(hasLessonBegun, Lobby.isStartTutorial);

        clock.Utc = clock.Utc.AddMonths(1);
        Frames(30);
        introduction.OnPopupClose();
        Frames(60);

        Assert.False(Lobby.isStartTutorial);
        Assert.IsType<PopupVIPPassEnd>(PopupManager.Instance.GetCurrentPopup());
    }

    /// <summary>The month ends and is paid while another popup is open. The player then goes to a level, and is told after it.</summary>
    [Fact]
    public void AMonthThatEndedBeforeALevelIsShownAfterIt()
    {
        EnterAtRest();
        PopupManager.Instance.Open(E_Popup.PopupNotice);
        clock.Utc = clock.Utc.AddMonths(1);
        Frames(30);
        Assert.False(PlayerDataManager.isResetSeasonPass);

        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.None, 0, 0);

        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupVIPPassEnd);
    }

    /// <summary>
    /// The pass's month ends, and its last gifts are paid. On the shop's page the counter shows the new coins at once, since they
    /// can be spent there. Back on the lobby's middle page, the counter shows them only when they fly in.
    /// </summary>
    [Fact]
    public void TheCounterHasThePayoutWhileItWaitsForThePlayer()
    {
        EnterAtRest();
        PlayerDataManager.GainSeasonPass(SeasonPassKeys.Steps.Count - 1, isReset: false);
        int before = PlayerDataManager.Coin;
        Play(() => Lobby.mnScroll.OnClickTab(0));
        clock.Utc = clock.Utc.AddMonths(1);
        Frames(60);
        Assert.True(PlayerDataManager.Coin > before);
        Assert.Equal(PlayerDataManager.Coin, ShownCoins);

        Play(() => Lobby.mnScroll.OnClickTab(ScrollManager.Home));
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupVIPPassEnd);
        Assert.Equal(before, ShownCoins);
    }

    /// <summary>The player is at step 5 when an update changes all goals from 10 keys to another number.</summary>
    [Theory]
    [InlineData(4, 14, 2)]
    [InlineData(10, 5, 8)]
    [InlineData(20, 5, 0)]
    public void ATrackGoesOnWithOtherGoals(int goal, int expected, int left)
    {
        EnterAtRest();
        SetGoals(10);
        SeasonPassKeys.Gain(57);
        foreach (var gift in PlayerDataManager.GetSeasonPassData(3)) gift.is_reward = 1;

        SetGoals(goal);
        SeasonPassKeys.Gain(1);

        Assert.Equal((expected, left), (PlayerDataManager.SeasonPass, SeasonPassKeys.Remaining));
        for (int step = 1; step <= expected; step++)
            Assert.Equal([step == 3 ? 1 : 0, step == 3 ? 1 : 0], PlayerDataManager.GetSeasonPassData(step).Select(static gift => gift.is_reward));

        static void SetGoals(int keys)
        {
            foreach (var step in SeasonPassKeys.Steps.Skip(1)) step.goal_value = keys;
        }
    }

    /// <summary>
    /// Some rewards are held back from the counters until a popup has shown them. Holding back an empty list must not stop the
    /// counters.
    /// </summary>
    [Fact]
    public void TheCounterFollowsAfterNothingWasHeldBack()
    {
        EnterAtRest();
        new HeldRewards().Hold([]);
        PlayerDataManager.GetSaveItem(ItemType.Coin, 500, EarnedBy.Test, "", "");
        Frames(1);
        Assert.Equal(PlayerDataManager.Coin, ShownCoins);
    }

    static int ShownCoins =>
        int.Parse(((CounterFrame)Lobby.GetRewardItemPos(ItemType.Coin)!).Number.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    /// <summary>Enters the lobby and closes whatever greets a player of the pass.</summary>
    void EnterAtRest()
    {
        var player = Player(1);
        player.gid = 40;
        Preferences.SetString("UserData", Json.Write(player));
        Enter(keys: 0);
        var taps = new LobbyPlayer(new(1)) { IsInHaste = true };
        for (int i = 0; i < 600; i++) Play(taps.Play);
        PlayerDataManager.IsSeasonPassIntroduced = true;
    }

    void Enter(int keys)
    {
        (SpecNeeds.Calendar, PlayerNeeds.Clock, PlayerNeeds.Reports) = (clock, clock, reports);
        SpecDataManager.Instance.LoadLocalSpecData();
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.isLoginSuccess = true;
        if (keys > 0)
        {
            var won = CorvaltonIngameManager.gameEndInfo;
            won.isBooked = true;
            won.eventCoinCount[EventType.SeasonPass] = keys;
            Dues.Keep(won);
            UIManagerLobby.isGetStar = true;
            PlayerDataManager.SaveUserData(uploadServer: false);
        }
        ShopStart.Fill();
        Start();
    }

    static void Die()
    {
        string folder = AppFolders.Writable;
        GameLoop.Reset();
        AppFolders.Use(folder);
    }

    /// <summary>What a month owes: all free gifts up to the step reached, those of the pass only for its owner, and the safe.</summary>
    static string Owed(Track track)
    {
        if (!track.IsKnown && track is { Level: 0, Keys: 0, IsOwned: false }) return "";
        var steps = SpecDataManager.Instance.specData.season_pass!;
        var gifts = steps.Take(track.Level + 1).SelectMany(step => Group(step.reward_group_id)
            .Concat(track.IsOwned && step.goal_value > 0 ? Group(step.pass_reward_group_id) : [])).ToList();
        int surplus = track.Keys - steps.Sum(static step => step.goal_value);
        if (track.Level == steps.Count - 1) gifts.Add(((int)ItemType.Coin, Math.Min(5000, surplus / 10 * 100)));
        return Sum(gifts);

        static IEnumerable<(int, int)> Group(int group) =>
            SpecDataManager.Instance.GetRewardDataList(group).Select(static reward => (reward.item_id, reward.reward_count));
    }

    /// <summary>What the pass has paid, by the reports. The lives that come with a purchase of the pass don't count.</summary>
    string Paid() => Sum(reports.Lines.Select(static line => Gift().Match(line)).Where(static gift => gift.Success)
        .Select(static gift => (gift.Groups[2].Value == "coins" ? (int)ItemType.Coin : (int)Enum.Parse<ItemType>(gift.Groups[2].Value),
            int.Parse(gift.Groups[1].Value))));

    static string Sum(IEnumerable<(int Item, int Count)> gifts) => string.Join(", ", gifts.GroupBy(static gift => gift.Item)
        .Select(static kind => (kind.Key, Count: kind.Sum(static gift => gift.Count))).Where(static kind => kind.Count > 0)
        .OrderBy(static kind => kind.Key).Select(static kind => $"{kind.Count} {(ItemType)kind.Key}"));

    [GeneratedRegex(@"^\+(\d+) (?!lives)(\w+) SeasonPass ")]
    private static partial Regex Gift();
}
