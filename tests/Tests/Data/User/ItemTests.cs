using Module_3Match;
using Velmorra.Data;
using Xunit;

namespace Velmorra.Tests.Data.User;

public class ItemTests : PlayerTest
{
    [Fact]
    public void ARecordFromTheServerWithoutSlot16KeepsEveryItemInItsPlace()
    {
        var ids = Enumerable.Range(1, 22).Where(id => id != 16).Reverse();
        Start(new() { gid = 2, user_item_list = [new(0, 9), .. ids.Select(id => new UserItemData_Real(id, id * 10))] });

        PlayerDataManager.GainItem(ItemType.photo_album_ticket, 5, EarnedBy.Collection, "", "");

        Assert.Equal(225, PlayerDataManager.GetItemCount(ItemType.photo_album_ticket));
        Assert.Equal(0, PlayerDataManager.GetItemCount(ItemType.Max));
        Assert.Equal(Enumerable.Range(1, 22), Record.user_item_list.Select(item => item.item_id));
        Assert.Equal(0, PlayerDataManager.GetItemCount(ItemType.Tiara));
    }

    [Theory]
    [InlineData(4, 1, -1, 1, false)] // not unlocked yet
    [InlineData(5, 1, -1, 1, true)] // free at the level that introduces it
    [InlineData(6, 1, -1, 0, true)]
    [InlineData(6, 0, -1, 0, false)]
    [InlineData(6, 3, 60, 3, true)] // unlimited
    [InlineData(6, 0, 60, 0, true)]
    public void UsingAPreBooster(int level, int held, int unlimited, int left, bool canUse)
    {
        Load(("item", """[{"id":6,"unlock_level":5}]"""));
        Start(new() { gid = level, coin = 1 });
        PlayerDataManager.SetItemCount(ItemType.PreBoosterRainbow, held);
        PlayerDataManager.SetItemCount(ItemType.PreBoosterRainbowUnlimitedSec, clock.Seconds + unlimited);

        Assert.Equal(canUse, PlayerDataManager.CanUseItem(ItemType.PreBoosterRainbow));
        PlayerDataManager.ConsumeItem(ItemType.PreBoosterRainbow, ConsumeBy.PreBooster);

        Assert.Equal(left, PlayerDataManager.GetItemCount(ItemType.PreBoosterRainbow));
    }

    [Fact]
    public void RewardsArePaidByKindAndReported()
    {
        Start(new() { gid = 2, life = 1 });
        foreach (var item in Enum.GetValues<ItemType>()) PlayerDataManager.GetSaveItem(item, 2, EarnedBy.League, "At", "3");

        Assert.Equal((3, 2, 0), (PlayerDataManager.Life, PlayerDataManager.Coin, PlayerDataManager.Star));
        Assert.Equal(2 + 12, reports.Lines.Count);
        Assert.Contains("+2 photo_album_ticket League At/3", reports.Lines);
        PlayerDataManager.GainItem(ItemType.IngameS3, 1, EarnedBy.Test, "", "");
        Assert.Equal(0, PlayerDataManager.GetItemCount(ItemType.IngameS3));
    }

    [Fact]
    public void BoardBoostersAreItems7To10()
    {
        foreach (var booster in Enum.GetValues<Booster.Type>())
            Assert.Equal(booster, EnumConverter.ToBoosterType(EnumConverter.ToItemType(booster)));
        Assert.Equal((ItemType.BoosterHammer, ItemType.None),
            (EnumConverter.ToItemType(Booster.Type.Hammer), EnumConverter.BoosterTypeToRewardType((Booster.Type)4)));
        Assert.Throws<ArgumentOutOfRangeException>(() => EnumConverter.ToBoosterType(ItemType.LifeUnlimitedSec));
        Assert.Equal("TNT", EnumConverter.ToLogName(ItemType.PreBoosterSimpleBomb));
    }
}
