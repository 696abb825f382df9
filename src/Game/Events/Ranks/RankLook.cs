/*
 * Holds what tells the rankings of the two contests apart, so that the shared popup, rows and
 * result panel need no colours of their own. Each RankLook has two sheets, one for a running
 * contest and one for a finished one, and a skin for the result. The helpers Sheet and Panel turn
 * pairs of hex colours into these.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;

namespace Velmorra.Events;

/// <summary>The colours and pictures of a contest.</summary>
sealed record RankLook(
    RankingEvent Event, string Title, string Emblem, string Valance, string Goods, Skin Frame, Skin Ribbon, RankSheet Running, RankSheet Finished, Skin Result)
{
    public static readonly RankLook League = new(RankingEvent.League, "Popup_LeagueRank_Title",
        "Emblem_League", "Ranks_League", "Icon_Tiara", Look.GoldFrame, Look.PurpleRibbon,
        Sheet("RanksLeague", 0xf6ecff, 0xdcc4fb), Sheet("RanksLeagueOver", 0x7434c8, 0x2e1060), Panel("RanksLeagueResult", 0xa45cf0, 0x5a1fa8));

    public static readonly RankLook TalentShow = new(RankingEvent.TalentShow, "Popup_TalentShowRank_Title",
        "Emblem_TalentShow", "Ranks_TalentShow", "Icon_Cup", Look.GoldFrame, Look.PinkRibbon,
        Sheet("RanksShow", 0xfff0e8, 0xffd0cc), Sheet("RanksShowOver", 0xc02c52, 0x4c0f3a), Panel("RanksShowResult", 0xf0566c, 0xa01c4a));

    /// <summary>The background that fills the popup's frame.</summary>
    static RankSheet Sheet(string name, uint top, uint bottom) =>
        new(new(name, new GroovePainter(Color.Hex(bottom), Color.Hex(top), Color.Hex(bottom), 34), 90, 40), Color.Hex(top), Color.Hex(bottom));

    /// <summary>
    /// Only the fill depends on the contest: bottom is passed first and third with top between
    /// them, while the frame's colours and the white of 0.35 alpha stay the same.
    /// </summary>
    static Skin Panel(string name, uint top, uint bottom) =>
        new(name, new FramePainter(Color.Hex(0x8a4a06), Color.Hex(0xfff2a0), Color.Hex(0xf0a420),
            new(Color.Hex(bottom), Color.Hex(top), Color.Hex(bottom), Color.Hex(0xffffff, 0.35f)), 34, 9), 110, 48);
}

/// <summary>The background of a ranking. It has one colour for the most part, and darkens at its foot.</summary>
sealed record RankSheet(Skin Skin, Color Top, Color Bottom)
{
    public Color Middle => Color.Lerp(Top, Bottom, 0.5f);
    /// <summary>
    /// Four fifths of the way from Top to Bottom, so nearer to Bottom than Middle is.
    /// </summary>
    public Color Foot => Color.Lerp(Top, Bottom, 0.8f);
}
