/*
 * Bodies of the requests about the talent show, leagues and photo albums, each adding its own
 * fields to those that ReqBase fills in when the packet is created.
 */
using Velmorra.Data;

namespace Velmorra.Net;

public class RequestPacket_TalentShowRank : ReqBase
{
    public int year;
    public int week_number;
    public int show_id;
}

public sealed class RequestPacket_TalentShowRewardUserList : RequestPacket_TalentShowRank
{
    public int group_id;
}

public sealed class RequestPacket_LeagueRewardUsers : ReqBase
{
    public int league_id;
    public int group_id;
}

public sealed class RequestPacket_CollectAlbum : ReqBase
{
    public int album_id;
    public string? completed_date;
    public ResponsePacket_Login.UserCollectAlbumPhotoList? photo_info;
}
