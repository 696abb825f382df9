using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Gifts from support and presents for coming back reach the player once, however often the game starts.</summary>
public sealed class GiftTests : ServerTest
{
    const int Day = 24 * 60 * 60;

    [Fact]
    public void GiftsThatWaitAtTheServerArriveOnce()
    {
        StartGame(StartServer(), static () => IsLoggedIn);
        int uid = PlayerDataManager.UserID, coins = PlayerDataManager.Coin;
        coins += 300 + SpecDataManager.Instance.GetRewardDataList(922).FindAll(static reward => reward.item_id == (int)ItemType.Coin).Sum(static reward => reward.reward_count);
        EndGame();
        Write($"insert into notice (uid, message, item_id, item_count) values ({uid}, 'Sorry!', {(int)ItemType.Coin}, 300); update player set seen = seen - {8 * Day}");
        for (int start = 0; start < 2; start++)
        {
            ComeHome();
            Assert.Equal(coins, PlayerDataManager.Coin);
            EndGame();
        }
    }

    /// <summary>As if a level was won just before.</summary>
    void ComeHome()
    {
        Preferences.SetInt("Prologe", 1);
        UIManagerLobby.isGetStar = true;
        StartGame(Server!.Address, static () => UIManagerLobby.IsLive && UIManagerLobby.Instance.IsComingHome);
        PlayUntil(static () =>
        {
            if (UIManagerLobby.Instance.HasInput) PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();
            return !UIManagerLobby.Instance.IsComingHome;
        });
    }
}
