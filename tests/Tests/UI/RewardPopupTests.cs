using System.Numerics;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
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

    /// <summary>
    /// The icon of a reward can also show a piece that a collection asks for. If its animation was slowed down or speeded up, the
    /// next use must have the usual speed again.
    /// </summary>
    [Fact]
    public void AnIconMayStandForWhatACollectionAsksFor()
    {
        var item = MNRes.CreateRewardItem(ItemType.Coin, Enter(new Rect()));
        item.InitData(ItemType.Coin, 1, isAnim: true);
        item.InitCollectImg("S2", 12, isText: true);
        Assert.Equal(("S2", "x12"), (item.Object.GetAll<Image>().First().Sprite?.Name, item.Object.GetAll<Label>().Single().Text));

        item.SettingSpeed(0.1f);
        foreach (string state in new[] { "Spawn", "Rest" })
        {
            item.PlayAnim("Spawn");
            Frames(30);
            Assert.Equal(state, item.Object.Get<Animator>()!.StateName());
            item.InitData(ItemType.Coin, 1, isAnim: true);
        }
    }

    sealed class Home(Rect counter) : IPopupLobby
    {
        public Rect? GetRewardItemPos(ItemType type) => counter;
    }

    /// <summary>
    /// The popup must stay until all rewards have landed, even coins, which fly longest. The next popup waits for that.
    /// </summary>
    [Fact]
    public void ItEndsWithTheLastLanding()
    {
        PopupNeeds.Lobby = new Home(Enter(new Rect()));
        bool isOver = false;
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        popup.Init(null, null, () => isOver = true,
            [new() { item_id = (int)ItemType.Coin, reward_count = 300 }, new() { item_id = (int)ItemType.BoosterHammer, reward_count = 1 }]);
        Frames(60);
        popup.OnPopupClose();
        PlayUntil(() => isOver);
        Assert.Empty(ItemGetTween.Instance.trParentPos.GetAll<RewardItem>());
    }

    /// <summary>One tap must bring the rewards to the counters, whether the popup shows them at once, later, or in a box.</summary>
    [Theory]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void AListArrivesInWhateverWay(bool isCollect, bool isGetItemLobby, bool isMutiReward)
    {
        PopupNeeds.Lobby = new Home(Enter(new Rect()));
        bool isOver = false;
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        var box = MNRes.CreateRewardItem(ItemType.RewardBox, popup.Object);
        box.InitData(ItemType.RewardBox, 1, isAnim: false, grade: 2);
        popup.Init(isMutiReward ? box.Object : null, null, () => isOver = true,
            [.. new[] { ItemType.Coin, ItemType.BoosterHammer, ItemType.BoosterHBomb }
                .Select(static item => new SpecReward { item_id = (int)item, reward_count = 3 })],
            options: new() { isCollect = isCollect, isGetItemLobby = isGetItemLobby, isMutiReward = isMutiReward });
        Frames(60);
        Assert.Equal(isCollect ? 3 : 0, popup.Object.GetAll<RewardItem>().Count(static item => item.rewardType != ItemType.RewardBox));
        Play(popup.OnPopupClose);
        PlayUntil(() => isOver);
        Assert.Equal((false, false), (PopupManager.Instance.IsOpendedPopup(), isMutiReward && box.Object.IsAlive()));
        Assert.Empty(ItemGetTween.Instance.trParentPos.GetAll<RewardItem>());
    }

    /// <summary>
    /// The coins in a box are paid when the popup opens. Closing the popup before the box is opened must not pay them again.
    /// </summary>
    [Fact]
    public void ABoxThatIsGrantedHereIsGrantedOnce()
    {
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        var box = MNRes.CreateRewardItem(ItemType.RewardBox, popup.Object);
        box.InitData(ItemType.RewardBox, 1, isAnim: false, grade: 2);
        int before = PlayerDataManager.Coin;
        popup.Init(box.Object, null, null, [new() { item_id = (int)ItemType.Coin, reward_count = 40 }],
            options: new() { isSave = true, earnedBy = EarnedBy.Collection });
        Assert.Equal(before + 40, PlayerDataManager.Coin);
        PopupManager.Instance.DeleteAllPopup();
        Frames(30);
        Assert.Equal(before + 40, PlayerDataManager.Coin);
    }

    /// <summary>A box flies in over all screens, and stays there while its contents come out into the popup.</summary>
    [Fact]
    public void WhatIsInABoxComesOutOfIt()
    {
        var box = MNRes.CreateRewardItem(ItemType.RewardBox, ItemGetTween.Instance.trParentPos);
        box.InitData(ItemType.RewardBox, 1, isAnim: false, grade: 2);
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        popup.Init(box.Object, null, null, [new() { item_id = (int)ItemType.BoosterHammer, reward_count = 1 }]);
        popup.RewardBoxLanded();
        popup.OnPopupClose();
        PlayUntil(() => popup.Object.GetAll<RewardItem>().Count > 0);
        var reward = (Rect)popup.Object.GetAll<RewardItem>().Single().Object;
        Assert.InRange(Vector2.Distance(reward.ToScreen(default), ((Rect)box.Object).ToScreen(default)), 0, 100);
    }

    /// <summary>
    /// Rewards fly to their counters along an arc. Whichever way it goes round, it must begin and end at the given places.
    /// </summary>
    [Theory]
    [InlineData(false, false, 100)]
    [InlineData(false, true, -100)]
    [InlineData(true, false, -100)]
    [InlineData(true, true, 100)]
    [InlineData(true, true, 10)] // too small a radius to reach both ends
    public void AnArcEndsOnItsTarget(bool bends, bool turns, float radius)
    {
        var arc = new Arc(new(-100, 0), new(0, -100), radius, bends, turns);
        Assert.InRange((arc.At(0) - new Vector2(-100, 0)).Length(), 0, 0.01f);
        Assert.InRange((arc.At(1) - new Vector2(0, -100)).Length(), 0, 0.01f);
    }

    /// <summary>A player who taps twice must not close the popup before reading its text.</summary>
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
