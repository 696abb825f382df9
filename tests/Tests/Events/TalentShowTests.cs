using Velmorra.Data;
using Velmorra.Level;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Events;

/// <summary>What a won level tells the game of the running talent show.</summary>
public sealed class TalentShowTests : PlayerTest
{
    /// <summary>
    /// The game may still know last week's show, or one of another year with the same number, and have an unclaimed prize.
    /// </summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData(52, false)]
    [InlineData(52, true)]
    [InlineData(53, false)]
    public void TheFirstWinOfAShowIsItsStart(int? known, bool hasUnclaimed)
    {
        Start(new() { uid = 7, gid = 50 });
        if (known is { } old) PlayerDataManager.talentEventData = new(2026, 52, old, 1, goods: 9, rank: 3, end_timestamp: 1, start_timestamp: 0);
        if (hasUnclaimed) PlayerDataManager.RewardAbleTalentEventData = new([new() { show_id = 51, uid = 7, rank = 1 }]);
        CorvaltonIngameManager.IsOpenTalentShow = true;

        CorvaltonIngameManager.TalentShowProgress(new()
        {
            is_first = true, my_ranking = 8, expire_timestamp = int.MaxValue,
            user_talent_show = new() { year = 2026, week_number = 53, show_id = 53, group_id = 4, cup = 1 },
        });

        Assert.Equal((53, 1, 8), (PlayerDataManager.talentEventData!.show_id, PlayerDataManager.talentEventData.goods, PlayerDataManager.talentEventData.rank));
        Assert.Equal([GameEndInfo.EventType.TalentShow], CorvaltonIngameManager.gameEndInfo.firstEnterEvent);
        Assert.Equal(known, PlayerDataManager.RewardAbleTalentEventData?.show_id);
    }
}
