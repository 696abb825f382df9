using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// The player's record as it is saved, received and uploaded. Stamps are Unix seconds. In the game, only
/// <see cref="PlayerDataManager"/> and the classes beside it set its fields.
/// </summary>
public sealed record UserData : IJsonOnDeserialized
{
    /// <summary>
    /// The name of a flag in uploads. With the flag, the uploaded lists replace those of the server. Without it, they are merged.
    /// </summary>
    public const string Whole = "is_whole";

    /// <summary>
    /// The name of a number in uploads: the <see cref="sync_version"/> of the server's record, as the game knows it. The upload contains only
    /// what has changed since.
    /// </summary>
    public const string KnownVersion = "known_version";

    /// <summary>The <see cref="stage"/> of a record that belongs to a staging server.</summary>
    public const string Staging = "stg";

    /// <summary>0 until the first login.</summary>
    public int uid;
    public string nickname = Nicknames.Unnamed;
    public int episode_id;
    public int life;

    /// <summary>When the running refill period began.</summary>
    public long life_expire_timestamp;
    public int coin;
    public int star;

    /// <summary>The next main level to play.</summary>
    public int gid = 1;
    public int league_gid = 1;

    /// <summary>The league to which <see cref="league_gid"/> belongs; 0 in records of earlier versions.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int round_league;

    /// <summary>How often the current level was started since the last win.</summary>
    public int try_count;

    /// <summary>Wins in a row.</summary>
    public int success_count;
    public int pay_count;
    public int pay_total;

    /// <summary>1 while the VIP pass is owned.</summary>
    public int is_season_pass;
    public int season_pass_step;
    public int season_pass_key;

    /// <summary>
    /// Used when the clock is wrong and the pass seems to be for a future month: the month in which that was first noticed.
    /// Otherwise 0. See <see cref="Periods.IsOver"/>.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int season_pass_seen;

    /// <summary>1 once the player has continued a lost level for free. This is possible only once, not once in each level.</summary>
    public int is_continue;

    /// <summary>Rises with every new upload, even if it isn't sent. At a login, the record with the higher number wins.</summary>
    public int sync_version = -1;

    public List<UserItemData_Real> user_item_list = [];
    public List<UserEpisodeData> user_episode_list = [];

    /// <summary>One entry at most.</summary>
    public List<UserCollectMissionData> user_collect_list = [];

    /// <summary>
    /// Earlier weekly collections; null if there are none. The game may return to one when a wrong clock is set right.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<UserCollectMissionData>? user_left_collect_list;
    public List<UserPobbleCookieData> user_pobbles_collect_list = [];
    public List<UserShopGoodsData> user_shop_period_list = [];
    public List<UserSeasonPassData> user_season_pass_reward_list = [];

    /// <summary>Earlier months of the pass, in the order in which they were left; null if there are none.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<UserSeasonPassMonth>? user_season_pass_month_list;

    /// <summary>
    /// What the player has earned or bought but not received yet: see <see cref="Dues"/>. Null if there never was anything.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<Due>? user_due_list;

    /// <summary>The receipts for purchases, gifts and other things from outside; null if there are none.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<UserReceiptData>? user_receipt_list;

    /// <summary>The parts of a damaged record that couldn't be read: see <see cref="UnreadParts"/>. Null for a sound record.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<string>? unread_list;

    /// <summary>
    /// The last daily gifts that the player has taken, oldest first. A login takes over the server's list if that is newer.
    /// </summary>
    public List<UserAttendanceData> attendance_info = [];

    /// <summary>A level is running: if the program dies now, the next start charges the life.</summary>
    public bool need_life_reduce_on_start;

    /// <summary>
    /// The step of the winning streak's gifts, which are lost as well if the program dies in the running level. 0 for none.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int gifts_at_stake;
    public long game_pause_timestamp;

    /// <summary>
    /// The latest time that the device's clock has ever shown, even if the clock was wrong. Noted when a level starts, and when the game is
    /// paused or closed.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long latest_timestamp;
    public int guild_life_expire_timestamp;

    /// <summary>The highest level that may get help with its difficulty.</summary>
    public int dynamic_apply_level;
    public int is_ftue_skip;

    /// <summary><see cref="Staging"/> for a record of a staging server; null for one of the live server.</summary>
    public string? stage;

    /// <summary>
    /// Whether anybody has played with this record. False if no level was ever started, and the player
    /// has nothing but the first gifts.
    /// </summary>
    public bool IsPlayed() => this is not { gid: 1, try_count: 0, user_receipt_list: null, user_due_list: null };

    /// <summary>
    /// A hash of the record and the entries of its lists. If it differs, there is something to save. Changes within
    /// <see cref="user_due_list"/> don't show here, but in <see cref="Dues.IsChanged"/>.
    /// </summary>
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

    /// <summary>Replaces null with empty values: the server sends null for what it doesn't have.</summary>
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
