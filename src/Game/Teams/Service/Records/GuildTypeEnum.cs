/// <summary>A private team is asked first, and its leaders answer.</summary>
public enum GuildTypeEnum { Type_Public = 1, Type_Private }
