using Velmorra.Data;
using Velmorra.Level;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Events;

/// <summary>How the server's reply to a won level updates the talent show.</summary>
public sealed class TalentShowTests : PlayerTest
{
    /// <summary>
    /// The first win of a new show replaces the show that the game remembers. The player can then claim the prize of the earlier
    /// show.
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
