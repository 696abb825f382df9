using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// The reply to a login: the server's copy of the player's record, and the messages, gifts and competitions that wait for the player.
/// </summary>
public sealed partial class ResponsePacket_Login
{
    public UserData? user_info;
    public bool is_new;

    /// <summary>
    /// Whether the game on this device belongs to another account than the one that has logged in.
    /// The two games then stay separate.
    /// </summary>
    public bool is_apart;
    public bool is_banned;

    /// <summary>The session: every later request carries it.</summary>
    public string? token;

    /// <summary>The time of this login.</summary>
    public DateTime last_access_at;
    public DateTime created_at;

    /// <summary>
    /// Whether the player has cheated with the clock. The server's record then replaces the device's. The server in src/Server never says
    /// so.
    /// </summary>
    public bool is_time_abuse;

    /// <summary>Whether the account that this device remembers was deleted, perhaps on another device.</summary>
    public bool is_deleted;

    /// <summary>Whether the server's record replaces the device's in any case, even if the device's is newer.</summary>
    [JsonIgnore] public bool IsBinding => is_time_abuse || is_deleted;
    public int comeback_result;
    public ComebackReward? comeback_reward;

    /// <summary>The server's local time, in seconds since 1970. <see cref="server_timezone"/> names the time zone.</summary>
    public int server_time;
    public string? server_timezone;
    public List<RequestPacket_Notice> user_notice = [];
    public bool open_talent_show;
    public bool is_league_enter;
    public int is_force_update;
    public int guild_id;

    /// <summary>The player's spending tier, 0 for a player who buys nothing. It decides which offers and videos the player sees.</summary>
    public int user_pu_tier;
    public talentShowState? current_user_talent_show;
    public leagueState? current_user_league;
    public List<UserCollectAlbumList> user_collection_album_list = [];
}
