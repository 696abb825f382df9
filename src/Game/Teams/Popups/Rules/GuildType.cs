namespace Community.Guild.UI;

/// <summary>Chooses whether a team takes everybody, or its leaders decide about each request.</summary>
public sealed class GuildType() : UIListSelectPanelBase<GuildTypeEnum>(GuildTypeEnum.Type_Public, GuildTypeEnum.Type_Private)
{
    public static string Term(int type) => type == (int)GuildTypeEnum.Type_Public ? "Team_Type_Open" : "Team_Type_Closed";

    /// <summary>
    /// Shows how players get into the team, as a <see cref="GuildTypeEnum"/>. Any value that isn't public counts as private.
    /// </summary>
    public void SetValue(int type) => SetView(type == (int)GuildTypeEnum.Type_Public ? 0 : 1);

    protected override string TermOf(GuildTypeEnum value) => Term((int)value);
}
