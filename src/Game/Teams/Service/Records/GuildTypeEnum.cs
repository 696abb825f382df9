/// <summary>How players get into a team: anybody can join a public one, but a private one's leaders decide about each request.</summary>
public enum GuildTypeEnum { Type_Public = 1, Type_Private }
