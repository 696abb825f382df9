/// <summary>How players get into a team. Anybody can join a public team. Leaders of a private team decide about each request.</summary>
public enum GuildTypeEnum { Type_Public = 1, Type_Private }
