/*
 * Plays contests from the win to the payout, with game and server following one test clock that
 * the tests move forward. One test restarts the game again and again over a line that fails, one
 * goes through the lobby's button and popups, and one lets the report of a win arrive a start
 * late. Work on the game is posted to the main thread and needs frames to run, so the helpers step
 * some frames before anything is checked. What a run leaves behind is checked by ending the game
 * and starting it again.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Tests.Data.User;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>A contest was won. Its prize is claimed from a server that is hard to reach, in a program that dies at any moment.</summary>
public sealed class PrizeClaimTests : ServerTest
{
    const int Starts = 7;

    readonly TestClock time = new() { Utc = new(2027, 1, 5, 20, 0, 0, DateTimeKind.Utc) };

    /// <summary>
    /// The prize must survive any cut: each run claims it, ends after a random number of frames,
    /// and the next run must find exactly the coins that the last one ended with. Only the last of
    /// the seven runs has a good line to the end, so by then the prize must be paid, whatever
    /// happened before.
    /// </summary>
    [Theory]
    [InlineData(RankingEvent.TalentShow)]
    [InlineData(RankingEvent.League)]
    public void ThePrizeIsPaidOnce(RankingEvent contest)
    {
        (Clock, HoldsContests) = (time, true);
        using var line = new BadLine(StartServer());
        // The player starts with a single coin, so more than one coin later means that the prize
        // has been paid.
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 50, coin = 1 }));
        Preferences.Flush();
        Start(line);
        Win(contest);
        EndGame();
        time.Utc = time.Utc.AddDays(7);

        bool isPaid = false;
        int prize = 0;
        for (int start = 0; start < Starts; start++)
        {
            Start(line);
            // The table of rewards is read once the game has started. The winner is expected at
            // rank 1, so that rank's coins are the prize.
            if (start == 0) prize = SpecDataManager.Instance.GetRankingEventReward(contest, 1)
                .Find(static reward => reward.item_id == (int)ItemType.Coin)!.reward_count;
            // If the third run ended with 1 + prize coins, the fourth must start with the same. A
            // payment that was forgotten would show 1 here, a second one 1 + 2 * prize.
            Assert.Equal(isPaid ? 1 + prize : 1, PlayerDataManager.Coin);
            // The line turns bad only after the login, which Start needs a good line for. With
            // seven starts, runs 0 to 5 are bad and run 6 is good.
            line.IsBad = start < Starts - 1;
            MainThread.Post(() =>
            {
                // The offer is null once the contest no longer has a prize to give. Claims left by
                // earlier runs are sent in either case.
                if (Offered(contest) is { } claim) claim.Send(static _ => { }, static () => { });
                PrizeClaim.SendLeftovers();
            });
            Frames(1);
            // A bad run lasts 0 to 19 more frames, so the game ends at a different point of the
            // claim each time.
            for (int frame = line.IsBad ? Random.Shared.Next(20) : 0; frame > 0; frame--)
            {
                Frames(1);
                Thread.Sleep(2);
            }
            if (!line.IsBad) PlayUntil(static () => Dues.Of<PrizeClaim>().Count == 0);
            isPaid = PlayerDataManager.Coin > 1;
            EndGame();
        }
        // One more start shows that the payment was kept and that the prize isn't offered again.
        Start(line);
        Assert.Equal((1 + prize, null), (PlayerDataManager.Coin, Offered(contest)));
    }

    /// <summary>
    /// The lobby's button leads through all of a talent show in one visit: its ranking, the pause after its end, and the prize.
    /// </summary>
    [Fact]
    public void TheButtonLeadsToThePrize()
    {
        (Clock, HoldsContests) = (time, true);
        var address = StartServer();
        Preferences.SetInt("Prologe", 1);
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 50, coin = 1, nickname = "Ann" }));
        StartGame(address, static () => IsLoggedIn);
        Win(RankingEvent.TalentShow);
        EndGame();
        StartGame(address, static () => UIManagerLobby.IsLive && !UIManagerLobby.Instance.IsComingHome && UIManagerLobby.Instance.HasInput);
        // Popups that opened by themselves would hide what the button opens.
        MainThread.Post(PopupManager.Instance.DeleteAllPopup);
        Tap(until: static () => PopupManager.Instance.GetCurrentPopup() is PopupTalentShowRank { myRankIdx: 1, isEndContents: false });
        Close();

        var show = PlayerDataManager.talentEventData!;
        // One second after the end, the show is over but its ranking isn't settled yet. The button
        // must open nothing during this pause.
        MoveTo(show.end_timestamp + 1);
        PlayUntil(static () => PlayerDataManager.GetTalentShowState() == TalentShowEventData.State.RewardAble);
        Tap(until: static () => true);
        Assert.False(PopupManager.Instance.IsOpendedPopup());

        MoveTo(show.end_timestamp + OptionDataManager.TalentShowRankSetWaitTime);
        // The coins are counted before the popup opens, so that the payment falls between this
        // count and the check.
        int coins = PlayerDataManager.Coin;
        Tap(until: static () => PopupManager.Instance.GetCurrentPopup() is PopupTalentShowRank { myRankIdx: 1, isEndContents: true });
        Close();
        PlayUntil(static () => PlayerDataManager.RewardAbleTalentEventData == null && !PopupManager.Instance.IsOpendedPopup());
        Assert.Equal(coins + 1500, PlayerDataManager.Coin);
        Assert.Empty(Dues.Of<PrizeClaim>());
        // The next show begins in three hours.
        Assert.Equal(TalentShowEventData.State.Closed, PlayerDataManager.GetTalentShowState());
    }

    /// <summary>
    /// The report of a show's first win is sent only at the next start of the game. The show must begin then, and bring its half
    /// hour of unlimited lives.
    /// </summary>
    [Fact]
    public void AShowBeginsWithAReportThatComesLate()
    {
        (Clock, HoldsContests) = (time, true);
        var address = StartServer();
        Preferences.SetInt("Prologe", 1);
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 50, nickname = "Ann" }));
        StartGame(address, static () => IsLoggedIn);
        int game = (int)Ask("game/gameStart", new() { ["gid"] = 49 })["game_id"]!;
        // The report is kept and saved but not sent in this run. Both must happen before EndGame,
        // or the next start would have nothing to send.
        PacketContainer.Keep("game/gameEnd", $$"""{"game_id":{{game}},"is_clear":1,"current_cup":1}""", encryptData: true);
        PacketContainer.SaveUnSendedPacket();
        EndGame();

        StartGame(address, static () => PlayerDataManager.talentEventData != null);
        MainThread.Post(static () => EarnedRewards.PayLeftovers());
        PlayUntil(static () => PlayerDataManager.RemainUnlimitedLifeSecond > 0);
        Assert.Equal(1, PlayerDataManager.talentEventData!.goods);
    }

    /// <summary>
    /// The two frames let the posted click run before the condition is looked at. A condition that
    /// is true at once, as in the pause after a show, would otherwise be met before the click.
    /// </summary>
    static void Tap(Func<bool> until)
    {
        MainThread.Post(static () => Scenes.Active.GetDown<TalentShowButton>()!.GetDown<Button>()!.Click());
        Frames(2);
        PlayUntil(until);
    }

    /// <summary>
    /// A popup must be open, since the current one is used without a check.
    /// </summary>
    static void Close()
    {
        MainThread.Post(static () => PopupManager.Instance.GetCurrentPopup()!.OnClickBackKey());
        Frames(2);
    }

    /// <summary>Sets the time for both the server and the game.</summary>
    void MoveTo(long seconds)
    {
        time.Utc = DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;
        Velmorra.Net.ServerTime.SetServerTime((int)seconds, "UTC");
    }

    /// <summary>
    /// Makes the line good again first, because the wait for the login would not end on a bad one.
    /// </summary>
    void Start(BadLine line)
    {
        line.IsBad = false;
        PlayerNeeds.Clock = time;
        StartGame(line.Address, static () => IsLoggedIn);
    }

    /// <summary>
    /// Makes a new claim from the ended contest and the player's own rank in it, or gives null if
    /// no prize is waiting.
    /// </summary>
    static PrizeClaim? Offered(RankingEvent contest) => contest == RankingEvent.League
        ? PlayerDataManager.RewardAbleLeagueEventData is { } league ? new(league, Own(league.rankList!)) : null
        : PlayerDataManager.RewardAbleTalentEventData is { } show ? new(show, Own(show.rankList!)) : null;

    static int Own(List<RankInfo> ranking) => ranking.Find(static row => row.uid == PlayerDataManager.UserID)!.rank;
}
