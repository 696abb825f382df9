/*
 * Reports received rewards and found photo pieces. The reward methods only fill a packet and hand
 * it to Tell, which also serves the removal of an account. RequestAlbumSave goes to NetworkManager
 * directly, because Tell would drop the request while the network isn't verified.
 */
using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>Tells the server which rewards the player has received.</summary>
public static partial class NetworkRequest
{
    /// <summary>
    /// The packet holds the caller's list itself, not a copy.
    /// </summary>
    public static void RequestNoticeGetItem(Action? onSuccesss, Action? onFail, List<int> itemList) =>
        Tell("user/setReadUserNotice", new RequestPacket_NoticeData { id_list = itemList }, onSuccesss, onFail);

    /// <summary>
    /// The packet carries two times: received_timestamp comes from the caller, while timestamp in
    /// ReqBase is the moment the packet is made.
    /// </summary>
    public static void RequestAttendanceRewardReceived(Action? onSuccesss, Action? onFail, int id, int received_timestamp, int day, int reward_group_id) =>
        Tell("user/setAttendanceReward", new RequestPacket_AttendanceRewardReceived
        {
            attendance_id = id, received_timestamp = received_timestamp, day = day, reward_group_id = reward_group_id,
        }, onSuccesss, onFail);

    public static void RequestComebackRewardReceived(Action? onSuccesss, Action? onFail, int id, int received_timestamp, int reward_group_id) =>
        Tell("user/setComebackReward", new RequestPacket_ComebackRewardReceived
        {
            comeback_id = id, received_timestamp = received_timestamp, reward_group_id = reward_group_id,
        }, onSuccesss, onFail);

    /// <summary>Saves on the server which pieces of a photo the player has found. Tried even if the network seems to be down.</summary>
    public static void RequestAlbumSave(
        int album_id, string? completed_data, bool isClear, ResponsePacket_Login.UserCollectAlbumPhotoList list, Action<bool>? onSuccess, Action? onFail)
    {
        // Without a token nothing is sent and neither callback runs.
        if (string.IsNullOrEmpty(NetworkManager.token)) return;
        var packet = new RequestPacket_CollectAlbum { album_id = album_id, completed_date = completed_data, photo_info = list };
        // The reply's content is ignored: onSuccess gets back the isClear that the caller passed
        // in.
        NetworkManager.Request<ResponseRacket_SetLeagueRankingReward>("user/setUserCollectionAlbum", packet, _ => onSuccess?.Invoke(isClear), onFail);
    }

    /// <summary>
    /// While CanAsk is false, this sends nothing and calls nothing back, not even onFail. ForAsker
    /// ties each callback to the player at the time of sending.
    /// </summary>
    static void Tell(string path, ReqBase packet, Action? onSuccess, Action? onFail, Action? onSilence = null)
    {
        if (CanAsk) NetworkManager.Request(path, packet, ForAsker(onSuccess), ForAsker(onFail), ForAsker(onSilence));
    }
}
