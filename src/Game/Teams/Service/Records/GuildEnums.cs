namespace Community.Guild.Data;

/// <summary>How the player is related to a team: not at all, asked to join, accepted, refused, removed, or left.</summary>
public enum GuildJoinStatus { NONE, REQUEST, ACCEPT, REJECT, BAN, LEAVE }

public enum GuildMemberType { Member = 1, SubLeader = 8, Leader = 9 }
