namespace Velmorra.Net;

public class RequestPacket_GameStart : ReqBase
{
    public int map_version;
    public int gid;

    /// <summary>How many rockets, bombs and colour bombs the player has chosen to start with, joined by ",".</summary>
    public string use_pre_booster_list = "";
    public int move_count;
    public int is_infinite_heart;
    public int pobble_gift_step;

    /// <summary>
    /// How many pieces the goals ask for. The field below is the sum of their weights: a piece that takes more work weighs more.
    /// </summary>
    public int init_ccc;
    public int init_ccw;
    public string init_goal_count_list = "";
    public int success_count;
    public int max_level = 1;
}

public sealed class RequestPacket_LeagueGameStart : RequestPacket_GameStart
{
    public int league_id;

    /// <summary>The id of the level that is played. In a league, gid is the number that the league gives it.</summary>
    public int original_gid;
}
