/*
 * Shows the talent show's ranking in the shared ranking popup and reports the viewing. The
 * template builds the frame and adapts its guide button, which opens the explanation of the show.
 * Init must follow each opening: it fills the list and hides that button once the show is over. On
 * closing, isEndContents decides between claiming the prize and just leaving.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The ranking of the talent show, while it runs or when it is over.</summary>
public sealed partial class PopupTalentShowRank : EventRankPopup
{
    public static readonly Template Template = new(nameof(PopupTalentShowRank), static () =>
    {
        var popup = new PopupTalentShowRank();
        var frame = popup.Build();
        frame.GuideClicked = static () => PopupManager.Instance.Open(E_Popup.PopupTalentShowStart);
        popup.btnInfo = frame.Guide!;
        // In the upper left corner, opposite the cross. The curtain leaves room there.
        (popup.btnInfo.Anchors, popup.btnInfo.AnchoredPosition) = (Anchors.TopLeft, new(66, -88));
        return frame;
    });

    /// <summary>
    /// Set by the template once Build has created the frame, so it is null only until then.
    /// </summary>
    Button btnInfo = null!;

    PopupTalentShowRank() : base(RankLook.TalentShow, new TalentShowRankingSlot(), TalentShowRankingSlot.Template) { }

    public bool isEndContents => IsFinished;
    protected override double TimeLeft => MNTimer.GetTalentShowTimer();

    public void Init(List<RankInfo> list, bool isEnd)
    {
        Show(list, isEnd);
        btnInfo.Active = !isEnd;
        // Without the matching event data the ranking is still shown, but nothing is reported.
        if (!isEnd && PlayerDataManager.talentEventData is { } show)
            AppEventManager.SendCompetitionInfo(PlayerEvent.EventType.TalentShow, show.group_id, TimeLeft / 60, show.goods, myRankIdx);
        else if (isEnd && PlayerDataManager.RewardAbleTalentEventData is { } ended)
            AppEventManager.SendCompetitionEnd(PlayerEvent.EventType.TalentShow, ended.group_id, MyRow?.score ?? 0, myRankIdx);
    }
}
