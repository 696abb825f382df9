namespace Velmorra.Net;

public class RequestPacket_GameStart : ReqBase
{
    public int map_version;
    public int gid;

    /// <summary>Counts of the chosen pieces S1, S3 and S4, joined by ",".</summary>
    public string use_pre_booster_list = "";
    public int move_count;
    public int is_infinite_heart;
    public int pobble_gift_step;

    /// <summary>What the goals ask for: pieces in all, and their weight.</summary>
    public int init_ccc;
    public int init_ccw;
    public string init_goal_count_list = "";
    public int success_count;
    public int max_level = 1;
}

public sealed class RequestPacket_LeagueGameStart : RequestPacket_GameStart
{
    public int league_id;

    /// <summary>The level that is played; the packet's gid counts the league's levels.</summary>
    public int original_gid;
}
