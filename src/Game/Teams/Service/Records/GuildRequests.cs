namespace Velmorra.Guild.Net;

public readonly record struct GuildListReq(int uid);

public readonly record struct GuildInfoReq(int guild_id);

public readonly record struct GuildUserListReq(int guild_id);

public readonly record struct CreateGuildReq(int uid, int logo, string name, string comment, int type, int minimum_level);

public readonly record struct JoinGuildReq(int guild_id, int uid);

public readonly record struct LeaveGuildReq(int guild_id, int uid);

/// <summary>
/// Removes a member from a team. The uid is that of the removed member. In other requests, the uid is that of the sender.
/// </summary>
public readonly record struct BanGuildUserReq(int guild_id, int uid);

public readonly record struct AcceptJoinUserReq(int guild_id, int uid, int target_uid);

public readonly record struct RejectJoinUserReq(int guild_id, int uid, int target_uid);

public readonly record struct SetUserCoLeaderReq(int guild_id, int uid, int target_uid);

public readonly record struct SetUserNormalReq(int guild_id, int uid, int target_uid);

/// <summary>The fields are in the order of the JSON, which differs from the constructor's.</summary>
public readonly record struct ModifyGuildReq
{
    public readonly int guild_id, uid, logo;
    public readonly string comment;
    public readonly int type, minimum_level;

    public ModifyGuildReq(int guild_id, int uid, string comment, int type, int minimum_level, int logo)
    {
        (this.guild_id, this.uid, this.logo) = (guild_id, uid, logo);
        (this.comment, this.type, this.minimum_level) = (comment, type, minimum_level);
    }
}

/// <summary>The fields are in the order of the JSON, which differs from the constructor's.</summary>
public readonly record struct SearchGuildReq
{
    public readonly string search_name;
    public readonly int uid;

    public SearchGuildReq(int uid, string search_name) => (this.uid, this.search_name) = (uid, search_name);
}
