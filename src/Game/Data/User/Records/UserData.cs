using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// The player's record as it is saved, received and uploaded. Stamps are Unix seconds. Nothing but
/// <see cref="PlayerDataManager"/> changes its fields.
/// </summary>
public sealed record UserData : IJsonOnDeserialized
{
    /// <summary>An upload that has this member brings lists which take the place of the server's, instead of joining them.</summary>
    public const string Whole = "is_whole";

    /// <summary>The <see cref="stage"/> of a record that belongs to a staging server.</summary>
    public const string Staging = "stg";

    /// <summary>0 until the first login.</summary>
    public int uid;
    public string nickname = "Player";
    public int episode_id;
    public int life;

    /// <summary>When the running refill period began.</summary>
    public long life_expire_timestamp;
    public int coin;
    public int star;

    /// <summary>The next main level to play.</summary>
    public int gid = 1;
    public int league_gid = 1;

    /// <summary>The league whose round that is; 0 in records that don't know it yet.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int round_league;

    /// <summary>Starts of the current level since its last clear.</summary>
    public int try_count;

    /// <summary>Clears in a row.</summary>
    public int success_count;
    public int pay_count;
    public int pay_total;

    /// <summary>1 while the VIP pass is owned.</summary>
    public int is_season_pass;
    public int season_pass_step;
    public int season_pass_key;

    /// <summary>See <see cref="Periods.IsOver"/>.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int season_pass_seen;

    /// <summary>1 once the free continue is used.</summary>
    public int is_continue;

    /// <summary>Rises with every upload, sent or not; at login the higher one wins.</summary>
    public int sync_version = -1;

    public List<UserItemData_Real> user_item_list = [];
    public List<UserEpisodeData> user_episode_list = [];

    /// <summary>One entry at most.</summary>
    public List<UserCollectMissionData> user_collect_list = [];

    /// <summary>The last ones that were left, for a clock that was wrong; null before the first.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<UserCollectMissionData>? user_left_collect_list;
    public List<UserPobbleCookieData> user_pobbles_collect_list = [];
    public List<UserShopGoodsData> user_shop_period_list = [];
    public List<UserSeasonPassData> user_season_pass_reward_list = [];

    /// <summary>In the order in which they were left; null before the first.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<UserSeasonPassMonth>? user_season_pass_month_list;

    /// <summary>What was earned or paid for and isn't the player's yet: see <see cref="Dues"/>. Null as long as there never was any.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<Due>? user_due_list;

    /// <summary>What came from outside. Null while that is nothing.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<UserReceiptData>? user_receipt_list;

    /// <summary>See <see cref="UnreadParts"/>. Null for a sound record.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<string>? unread_list;

    /// <summary>The last gifts taken, in that order. At login the server's word.</summary>
    public List<UserAttendanceData> attendance_info = [];

    /// <summary>A level is running: if the program dies now, the next start charges the life.</summary>
    public bool need_life_reduce_on_start;

    /// <summary>And the winning streak's gifts are lost with it: how many there were.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int gifts_at_stake;
    public long game_pause_timestamp;

    /// <summary>The latest time that a clock has shown while the player was there, right or wrong.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long latest_timestamp;
    public int guild_life_expire_timestamp;

    /// <summary>The highest level that may get help with its difficulty.</summary>
    public int dynamic_apply_level;
    public int is_ftue_skip;

    /// <summary>Null on the live server.</summary>
    public string? stage;

    /// <summary>False if nobody has played with it, nor owns anything but the first gifts.</summary>
    public bool IsPlayed() => this is not { gid: 1, try_count: 0, user_receipt_list: null, user_due_list: null };

    /// <summary>Another number after any change, in a list's entries too.</summary>
    public int Stamp()
    {
        var stamp = new HashCode();
        stamp.Add(GetHashCode());
        Add(user_item_list);
        Add(user_episode_list);
        Add(user_collect_list);
        Add(user_pobbles_collect_list);
        Add(user_shop_period_list);
        Add(user_season_pass_reward_list);
        Add(user_receipt_list);
        Add(attendance_info);
        return stamp.ToHashCode();

        void Add<T>(List<T>? entries)
        {
            if (entries == null) return;
            foreach (var entry in entries) stamp.Add(entry);
        }
    }

    /// <summary>The server writes what it doesn't have as null.</summary>
    void IJsonOnDeserialized.OnDeserialized()
    {
        nickname ??= "";
        user_item_list ??= [];
        user_episode_list ??= [];
        user_collect_list ??= [];
        user_pobbles_collect_list ??= [];
        user_shop_period_list ??= [];
        user_season_pass_reward_list ??= [];
        attendance_info ??= [];
    }
}
