using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>What the server says of the talent show after a win.</summary>
public sealed partial class CorvaltonIngameManager
{
    public static void TalentShowProgress(ResponsePacket_GameEnd.UserTalentShowInfo? info)
    {
        var running = PlayerDataManager.talentEventData;
        if (!IsOpenTalentShow || info?.user_talent_show is not { } entered) Close(running, isOver: running?.IsOver() == true);
        else if (running == null || running.show_id == entered.show_id) Enter(info, entered, running);
        else
        {
            Close(running, isOver: true);
            Enter(info, entered, null);
        }
    }

    /// <summary>A show that has ended leaves its reward.</summary>
    static void Close(TalentShowEventData? running, bool isOver)
    {
        if (running != null && isOver) PlayerDataManager.RewardAbleTalentEventData = new(running);
        PlayerDataManager.talentEventData = null;
        PlayerDataManager.RefreshTalentRewardAble();
    }

    static void Enter(ResponsePacket_GameEnd.UserTalentShowInfo info, UserTalentShow entered, TalentShowEventData? running)
    {
        if (running == null) PlayerDataManager.talentEventData = new(entered, info.my_ranking, info.expire_timestamp, info.start_timestamp);
        else (running.goods, running.rank, running.end_timestamp) = (entered.cup, info.my_ranking, info.expire_timestamp);
        if (!info.is_first) return;
        gameEndInfo.firstEnterEvent.Add(GameEndInfo.EventType.TalentShow);
        if (gameEndInfo.isBooked) Dues.Keep(gameEndInfo);
        AppEventManager.SendTalentShowMatch(entered.group_id);
    }
}
