using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Tests.Lobby;

public sealed class HomecomingTests : LobbyVisit
{
    const int Visits = 30, Longest = 60 * 40, Coins = 1000, PresentGroup = 922;

    /// <summary>Whatever is due, whatever fails, and whenever the program dies: the player gets all of it once, and the game back.</summary>
    [Fact]
    public void AllIsPaidOnceAndTheLobbyIsThePlayersAgain()
    {
        int seed = Environment.TickCount;
        for (int visit = 0; visit < Visits; visit++)
        {
            var chance = new Random(seed + visit);
            string what = $"seed {seed}, visit {visit}";
            int coins = Coins + Win(chance.Next(60), chance.Next(4));
            bool isBack = chance.Next(2) == 0;
            Start(isBack);
            if (chance.Next(2) == 0) HomeSteps.Offers = static () => throw new InvalidOperationException("a step fails");
            if (chance.Next(3) == 0)
            {
                // The program dies on the way.
                Visit(chance, chance.Next(600));
                Restart();
                Start(isBack);
            }
            Visit(chance, Longest);
            Assert.False(Lobby.IsComingHome, what);
            Assert.True(Lobby.HasInput, what);
            if (Dues.Of<ComebackReport>().Count > 0) coins += CoinsOfPresent();
            Assert.True(coins == PlayerDataManager.Coin, $"{what}: {PlayerDataManager.Coin} coins instead of {coins}");
            Assert.Equal(coins, int.Parse(Lobby.GetRewardItemPos(ItemType.Coin)!.GetDown<Label>()!.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture));
            Assert.Empty(Dues.Of<GameEndInfo>());
            Restart(isNew: true);
        }
    }

    /// <summary>A won level, booked, whose earnings the lobby has still to pay. Returns the coins.</summary>
    static int Win(int coins, int keys)
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 30, coin = Coins, life = 5, star = 4, episode_id = 1 }));
        PlayerDataManager.LoadLocalData();
        var won = CorvaltonIngameManager.gameEndInfo;
        (won.coinCount, won.level, won.isBooked) = (coins, 29, true);
        won.eventCoinCount[EventType.SeasonPass] = keys;
        if (!won.IsPaid) Dues.Keep(won);
        PlayerDataManager.isLoginSuccess = true;
        PlayerDataManager.SaveUserData(uploadServer: false);
        UIManagerLobby.isGetStar = true;
        return coins;
    }

    /// <param name="isBack">The server offers the present for coming back, as long as it doesn't know that it was paid.</param>
    static void Start(bool isBack)
    {
        if (isBack) PlayerDataManager.ComebackReward = new() { id = 2, reward_group_id = PresentGroup };
        Start();
    }

    static int CoinsOfPresent() =>
        SpecDataManager.Instance.GetRewardDataList(PresentGroup).FindAll(reward => reward.item_id == (int)ItemType.Coin).Sum(reward => reward.reward_count);

    static void Restart(bool isNew = false)
    {
        string folder = AppFolders.Writable;
        GameLoop.Reset();
        if (isNew && Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        AppFolders.Use(folder);
    }

    /// <summary>The player taps whatever is shown.</summary>
    static void Visit(Random chance, int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            Frames(1);
            if (!Lobby.HasInput || i % 20 != 0) continue;
            if (PopupManager.Instance.GetCurrentPopup() is { } popup) popup.OnPopupClose();
            else if (!Lobby.IsComingHome && i > 300) return;
        }
    }
}
