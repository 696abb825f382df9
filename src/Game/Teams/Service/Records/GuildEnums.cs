namespace Community.Guild.Data;

/// <summary>What a team and the player have to do with each other.</summary>
public enum GuildJoinStatus { NONE, REQUEST, ACCEPT, REJECT, BAN, LEAVE }

public enum GuildMemberType { Member = 1, SubLeader = 8, Leader = 9 }
