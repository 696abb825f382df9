/*
 * Fills one row from the stored global ranking, in two ways. Slots in the list hold an index, and
 * Refresh looks up their row by it; the separate slot gets a rank through Init, which
 * PlayerRanking calls once that rank is stored as the player's own. Both ways end in Show, which
 * compares the row's rank with the stored one to choose between the device's data and the
 * server's. Build comes first, since it joins the badges and the tap handler to the row.
 */
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>A player's row in the ranking of all players. It shows the level, and the tiaras of a player who has won all levels.</summary>
public sealed class RankingSlot : DynamicContent<int>
{
    public static readonly Template Template = new(nameof(RankingSlot), static () => new RankingSlot().Build());

    readonly RankRow row = new(nameBreadth: 328, RankRow.PageBreadth);
    readonly Image imgBadge = new(RankRowLook.Others.Badge) { Size = new(164, 44), X = 235 };
    readonly Label txtLevel = new(RankRowLook.Others.OnBadge) { Width = 148, Height = 36, Y = 1 };
    readonly Rect objLeagueBadge = new() { X = 235, Y = -24 };
    readonly Label txtLeagueBadge = new(RankRowLook.Others.OnBadge) { X = 18, Width = 90, Height = 34 };

    RankInfo? info;

    /// <summary>Whether this is the separate row for the player, outside the list.</summary>
    public bool isShowSlot { get; init; }

    bool isMy;

    public Rect Build()
    {
        imgBadge.Children.Add(txtLevel);
        objLeagueBadge.Children.Add(new Image("Icon_Tiara", 42, 42) { X = -34, Y = 1 });
        objLeagueBadge.Children.Add(txtLeagueBadge);
        row.Children.Add([imgBadge, objLeagueBadge]);
        row.Components.Add(this);
        row.Clicked = OnClickBubble;
        return row;
    }

    public override void Refresh()
    {
        // The separate slot skips this, because Init fills it by rank instead. An index past the
        // end of the list gives null.
        if (!isShowSlot) Show(Rows?.ElementAtOrDefault(data));
    }

    static List<RankInfo>? Rows => PlayerDataManager.globalRank?.globalRankingInfo?.ranking_list;

    public void Init(int rank) => Show(Rows?.Find(row => row.rank == rank));

    void Show(RankInfo? shown)
    {
        info = shown;
        // Without a match the row keeps its earlier look, but info is null.
        if (info == null) return;
        isMy = info.rank == PlayerDataManager.myRankIdx;
        if (isMy) ShowPlayer(info);
        else ShowOther(info);
        (imgBadge.Sprite, imgBadge.Color) = (row.Colors.Badge, Color.White);
        // Needs objLeagueBadge.Active, which ShowLevel has set by now: with tiaras the level badge
        // moves from 1 to 17, to make room for them at -24.
        imgBadge.Y = objLeagueBadge.Active ? 17 : 1;
        txtLevel.Style = txtLeagueBadge.Style = row.Colors.OnBadge;
    }

    /// <summary>Shows the player's own row. The device knows its player's name, team and level sooner than the server.</summary>
    void ShowPlayer(RankInfo known)
    {
        var (logo, team) = TeamInRankings.Of(known, isMine: true);
        row.Show(known.rank, PlayerDataManager.NickName, PlayerDataManager.IsSeasonPass, logo, team, isMine: true);
        // Without league data on the device the count is 0, and ShowLevel hides the tiaras.
        ShowLevel(PlayerDataManager.Level, PlayerDataManager.leagueEventData?.tiara ?? 0);
    }

    void ShowOther(RankInfo other)
    {
        var (logo, team) = TeamInRankings.Of(other, isMine: false);
        row.Show(other.rank, other.nickname, other.is_season_pass, logo, team, isMine: false);
        // A score of 41 is shown as level 42, and a score of 0 as level 1.
        int level = other.score + 1;
        // Tiaras count only if the row has league data, its level passes the check against the
        // last level and the league's timer still runs. The null check here is also what permits
        // the ! below.
        bool isInLeague = other.league_info != null && SpecDataManager.Instance.IsCheckVersionSpecMaxLevel(level) && MNTimer.GetVersionLeagueTimer() > 0;
        ShowLevel(level, isInLeague ? other.league_info!.tiara : 0);
    }

    void ShowLevel(int level, int tiaras)
    {
        txtLevel.ShowReached(level);
        objLeagueBadge.Active = tiaras > 0;
        GameUtils.GetThousandCommaText(txtLeagueBadge, tiaras);
    }

    public void OnClickBubble() => HomeNeeds.Team.ShowBubble(RT, TeamInRankings.IdOf(info, isMy));

    // Nothing in the game calls these yet.
    public void ChangeGuildTextColor(string colorHex) => row.ChangeGuildTextColor(colorHex);
    public void ChangeRankTextColor(string colorHex) => row.ChangeRankTextColor(colorHex);

    /// <summary>Sets the colour of the level and of the tiaras.</summary>
    public void ChangeTextColor(string colorHex)
    {
        txtLevel.ChangeColor(colorHex);
        txtLeagueBadge.ChangeColor(colorHex);
    }

    public void ChangeColor(string colorHex) => imgBadge.ChangeColor(colorHex);
    public void ChangeImg(Sprite badge) => imgBadge.Sprite = badge;
}
