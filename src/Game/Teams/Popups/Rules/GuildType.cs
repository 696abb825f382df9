namespace Community.Guild.UI;

/// <summary>Whether a team takes everybody, or asks its leaders first.</summary>
public sealed class GuildType() : UIListSelectPanelBase<GuildTypeEnum>(GuildTypeEnum.Type_Public, GuildTypeEnum.Type_Private)
{
    public static string Term(int type) => type == (int)GuildTypeEnum.Type_Public ? "Team_Type_Open" : "Team_Type_Closed";

    /// <summary>What is no type counts as closed.</summary>
    public void SetValue(int type) => SetView(type == (int)GuildTypeEnum.Type_Public ? 0 : 1);

    protected override string TermOf(GuildTypeEnum value) => Term((int)value);
}
