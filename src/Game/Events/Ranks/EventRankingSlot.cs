using Modules;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>A row in the ranking of a contest: somebody's rank, team, name and score, and what the rank pays.</summary>
abstract class EventRankingSlot : DynamicContent<RankInfo>
{
    readonly RankLook look;
    readonly RankRow view = new(nameBreadth: 232) { CatchesTouches = false };
    readonly Image scoreFrame = new(RankRowLook.Others.Badge) { Size = new(124, 46), X = 156, Y = 1 };
    readonly Label txtScore = new(RankRowLook.Others.OnBadge) { X = 18, Y = 1, Width = 76, Height = 40 };
    readonly RankingRewardItem objReward = new(84) { X = 260, Y = 2 };

    protected EventRankingSlot(RankLook look)
    {
        this.look = look;
        scoreFrame.Children.Add(new Image(look.Goods, 54, 54) { X = -52, Y = 1 });
        scoreFrame.Children.Add(txtScore);
    }

    public bool isMine { get; private set; }

    public Rect Build()
    {
        view.Components.Add(this);
        view.Children.Add([scoreFrame, objReward]);
        return view;
    }

    /// <summary>Fills a row that stands outside of the list.</summary>
    public void Init(RankInfo info, bool isMine)
    {
        data = info;
        this.isMine = isMine;
        Refresh();
    }

    /// <summary>Fills the row. The player's own name and pass are taken from the device, which knows them sooner than the server.</summary>
    public override void Refresh()
    {
        if (data is not { } row) return;
        isMine = row.uid == PlayerDataManager.UserID;
        var (logo, team) = TeamInRankings.Of(row, isMine);
        view.Show(row.rank, isMine ? PlayerDataManager.NickName : row.nickname,
            isMine ? PlayerDataManager.IsSeasonPass : row.is_season_pass, logo, team, isMine);
        scoreFrame.Sprite = view.Colors.Badge;
        GameUtils.GetThousandCommaText(txtScore, row.score);
        txtScore.Style = view.Colors.OnBadge;
        objReward.Initialize(SpecDataManager.Instance.GetRankingEventReward(look.Event, row.rank));
    }

    // Nothing in the game calls these yet.
    public void ChangeGuildTextColor(string colorHex) => view.ChangeGuildTextColor(colorHex);

    /// <summary>Sets the picture behind the score.</summary>
    public void ChangeImg(Sprite frame) => scoreFrame.Sprite = frame;
}
