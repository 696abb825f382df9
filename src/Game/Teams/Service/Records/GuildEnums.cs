namespace Community.Guild.Data;

/// <summary>Whether the player has asked a team to let them in, and what came of it.</summary>
public enum GuildJoinStatus { NONE, REQUEST, ACCEPT, REJECT, BAN, LEAVE }

public enum GuildMemberType { Member = 1, SubLeader = 8, Leader = 9 }
