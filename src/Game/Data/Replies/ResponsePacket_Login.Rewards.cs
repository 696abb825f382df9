/*
 * Carries a comeback present as a reward group number, and album progress as a list of photos per
 * album, within the login reply.
 */
using System.Text.Json.Serialization;

namespace Velmorra.Data;

public sealed partial class ResponsePacket_Login
{
    /// <summary>A present for a player who was away.</summary>
    public sealed class ComebackReward
    {
        public int id;
        public int comeback_daycount;
        public int reward_group_id;

        /// <summary>
        /// Filled at the first read of Rewards, then kept even if reward_group_id changes.
        /// </summary>
        List<SpecReward>? rewards;

        [JsonIgnore]
        public List<SpecReward> Rewards => rewards ??= SpecDataManager.Instance.GetRewardDataList(reward_group_id);
    }

    public sealed class UserCollectAlbumList
    {
        public int album_id;
        public string? completed_date;
        public List<UserCollectAlbumPhotoList>? user_collection_album_photo_list;
    }
}
