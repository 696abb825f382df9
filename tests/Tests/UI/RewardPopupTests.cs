using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public sealed class RewardPopupTests : GameTest
{
    public RewardPopupTests()
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        PlayerDataManager.LoadLocalData();
    }

    /// <summary>Every icon lies on the screen, and together they are all that was given.</summary>
    [Theory]
    [InlineData(10, 1)]
    [InlineData(13, 1)]
    [InlineData(8, 7)]
    public void AllThatWasGivenIsSeen(int kinds, int ofEach)
    {
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        var rewards = Enumerable.Range(0, kinds * ofEach).Select(i => new SpecReward { item_id = (int)ItemType.Coin + i % kinds, reward_count = 2 });
        popup.Init(null, null, null, [.. rewards]);
        Frames(60);

        var shown = popup.Object.GetAll<RewardItem>();
        Assert.Equal(2 * kinds * ofEach, shown.Sum(icon => icon.rewardCnt));
        Assert.All(shown, icon => Assert.InRange(Math.Abs(icon.Object.X), 0, 300));
        Assert.All(shown, icon => Assert.InRange(icon.Object.Y, -210, 300));
    }

    sealed class Home(Rect counter) : IPopupLobby
    {
        public Rect? GetRewardItemPos(ItemType type) => counter;
    }

    /// <summary>Whoever opens the next popup waits for coins too, which fly longest.</summary>
    [Fact]
    public void ItEndsWithTheLastLanding()
    {
        PopupNeeds.Lobby = new Home(Enter(new Rect()));
        bool isOver = false;
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        popup.Init(null, null, () => isOver = true, [new() { item_id = (int)ItemType.Coin, reward_count = 300 }, new() { item_id = (int)ItemType.BoosterHammer, reward_count = 1 }]);
        Frames(60);
        popup.OnPopupClose();
        PlayUntil(() => isOver);
        Assert.Empty(ItemGetTween.Instance.trParentPos.GetAll<RewardItem>());
    }

    /// <summary>A second tap on the button below would otherwise take the words away unread.</summary>
    [Fact]
    public void WordsStayLongEnoughToBeRead()
    {
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        popup.Init(null, null, null, [new() { item_id = (int)ItemType.BoosterHammer, reward_count = 1 }]);
        popup.Explain("You have this one");
        Frames(30);
        popup.OnPopupClose();
        Frames(40);
        Assert.True(PopupManager.Instance.IsOpendedPopup());
        popup.OnPopupClose();
        PlayUntil(static () => !PopupManager.Instance.IsOpendedPopup());
    }
}
