namespace Velmorra.Net;

public class RequestPacket_GameEnd : ReqBase
{
    public int game_id;
    public int gid;
    public int current_cup;
    public int result_cup;

    /// <summary>1 if the game made the level easier, as it may after many losses or some days away.</summary>
    public int is_dynamic;
    public int is_clear;
    public int continue_count;
    public int coin;
    public int is_pay;
    public int left_move_count;

    /// <summary>Uses of hammer, darts, roller and shuffler, joined by ",".</summary>
    public string use_ingame_booster_list = "";
    public string left_goal_count_list = "";
    public int left_ccc;
    public int left_ccw;
    public int total_create_sblock;
    public int nature_create_sblock;
    public int user_create_sblock;
    public int left_sblock;
    public int total_used_sblock;
    public int continue_move_count;
    public RequestPacket_NblockInfo nblock_info = new();
    public RequestPacket_SblockInfo sblock_info = new();
}

public sealed class RequestPacket_LeagueGameEnd : RequestPacket_GameEnd
{
    public int league_id;

    /// <summary>The id of the level that was played. In a league, gid is the number that the league gives it.</summary>
    public int original_gid;
    public int current_tiara;
    public int result_tiara;
}
