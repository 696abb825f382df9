/*
 * Carries the reply's clear time, team and talent show standing as plain fields.
 */
namespace Velmorra.Data;

public sealed class ResponsePacket_GameEnd
{
    public DateTime server_clear_time;
    /// <summary>
    /// Starts as an object, though its user_talent_show may be null.
    /// </summary>
    public UserTalentShowInfo user_talent_show_info = new();
    public int guild_id;

    public sealed class UserTalentShowInfo
    {
        public bool is_first;
        public UserTalentShow? user_talent_show;
        public int remain_time;
        public int expire_timestamp;
        public int start_timestamp;
        public int my_ranking;
    }
}
