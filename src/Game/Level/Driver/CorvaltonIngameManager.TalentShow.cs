using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>Takes in what the server says about the talent show after a win.</summary>
public sealed partial class CorvaltonIngameManager
{
    public static void TalentShowProgress(ResponsePacket_GameEnd.UserTalentShowInfo? info)
    {
        if (IsOpenTalentShow && info?.user_talent_show is { } entered)
        {
            // The next level may be running already. Its earnings must not include this gift, since the level may still be lost.
            Enter(info, entered, Current is { isGameClear: false } ? new() { isBooked = true } : gameEndInfo);
            return;
        }
        // If the show has ended, its reward is kept.
        if (PlayerDataManager.talentEventData?.IsOver() == true) PlayerDataManager.EndTalentShow();
        PlayerDataManager.talentEventData = null;
    }

    /// <summary>Takes the server's reply to an earlier win, whose report was sent again after the next login.</summary>
    public static void TakeLateReply(ResponsePacket_GameEnd reply)
    {
        if (reply.user_talent_show_info is not { user_talent_show: { } entered } info) return;
        Enter(info, entered, new() { isBooked = true });
        PlayerDataManager.SaveUserData(uploadServer: false);
    }

    /// <param name="won">The earnings that receive the gift for entering the talent show.</param>
    static void Enter(ResponsePacket_GameEnd.UserTalentShowInfo info, UserTalentShow entered, GameEndInfo won)
    {
        if (PlayerDataManager.talentEventData is { } old && (old.year, old.week, old.show_id) != (entered.year, entered.week_number, entered.show_id))
            PlayerDataManager.EndTalentShow();
        PlayerDataManager.SetTalentShowOpen(true);
        if (PlayerDataManager.talentEventData is { } running)
            (running.goods, running.rank, running.end_timestamp) = (entered.cup, info.my_ranking, info.expire_timestamp);
        else PlayerDataManager.talentEventData = new(entered, info.my_ranking, info.expire_timestamp, info.start_timestamp);
        if (!info.is_first) return;
        won.firstEnterEvent.Add(GameEndInfo.EventType.TalentShow);
        Dues.Keep(won);
        AppEventManager.SendTalentShowMatch(entered.group_id);
    }
}
