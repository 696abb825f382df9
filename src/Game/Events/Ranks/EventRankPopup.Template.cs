/*
 * Builds the contest popup's parts and switches them between a running and a finished contest. The
 * constructor makes the list, the pinned row and the result panel; Build then places them in the
 * frame and keeps the frame's cross. Show sets the rank, the rewards and IsFinished before it
 * calls EndContentsCheck, which reads all three, so Build must have run before Show. Prefetch does
 * drawing work ahead of time, spread over several frames.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Events;

public abstract partial class EventRankPopup
{
    const float Tallness = 1044, Rim = 13, Side = 48, Head = 76, ListTop = 52, Beside = 16, ResultHeight = 200, Foot = 12, ClockY = -14;

    readonly RankLook look;
    readonly EventRankingSlot myRank;
    readonly RankDynamicContentPanel dynamicContent;
    readonly ScrollView view = new(0, 0) { Anchors = Anchors.Fill };
    readonly Rect rtRanking;
    readonly Image pinnedEdge = RankRow.PinnedEdge(foot: 0, bottom: RankRow.Tallness / 2);
    readonly RewardBubbles rewardBubble = new() { Anchors = Anchors.Fill, Margins = new(-Beside, 0) };
    /// <summary>
    /// Shares its place with the clock; EndContentsCheck keeps just one of the two active.
    /// </summary>
    readonly Panel over = new(Look.Message, 340, 54)
    {
        Anchors = Anchors.Top, Y = ClockY, CatchesTouches = false,
        Children = { new Label(Look.Count with { Size = 27 }) { Term = "Popup_Rank_Over", Anchors = Anchors.Fill, Margins = new(20, 4, 20, 7) } },
    };
    readonly TimeTag clock = new() { Anchors = Anchors.Top, Y = ClockY };
    readonly RankResult pnBottom;

    /// <summary>The backgrounds of a running and of a finished contest.</summary>
    readonly Panel[] backgrounds;
    readonly Rect confetti = new() { Children = { ConfettiCannon.At(-330, 72, 0.3f), ConfettiCannon.At(330, 108, 0.5f) } };
    Button btnClose = null!;

    private protected EventRankPopup(RankLook look, EventRankingSlot myRank, Template row)
    {
        (this.look, this.myRank) = (look, myRank);
        dynamicContent = new(view, row);
        view.FadeAbove(look.Running.Middle);
        // Narrower than usual, so that the fade stays inside the frame's round corners.
        view.FadeBelow(look.Running.Foot, -8, -8);
        // The slot's Build adds children to its row on each call, so it is called just once, here.
        // The edge and the pinned row come after the list to lie over it.
        rtRanking = new() { Name = "Ranking", Anchors = Anchors.Fill, Children = { view, pinnedEdge, Pinned(myRank.Build()) } };
        backgrounds = [Background(look.Running.Skin), Background(look.Finished.Skin)];
        pnBottom = new(look, () => OnPopupClose()) { Anchors = Anchors.Bottom, Y = RankResult.Tallness / 2 - Side + Rim + 10 };
    }

    /// <summary>Draws a ranking's pictures in advance, with the crests of all teams.</summary>
    internal static IEnumerator<Wait> Prefetch(Template popup, Template row)
    {
        // Prototype is read only for its effect; the yields let a frame pass between the drawing
        // steps.
        _ = popup.Prototype;
        yield return Wait.NextFrame;
        _ = row.Prototype;
        yield return Wait.NextFrame;
        for (int grade = 1; grade <= 3; grade++) Sprites.Get(MNRes.GetRewardBoxSprite(grade));
        RankRow.Prefetch();
    }

    private protected PopupFrame Build()
    {
        var frame = new PopupFrame(this, PopupFrame.Wide, Tallness)
        {
            Skin = look.Frame,
            Ribbon = look.Ribbon,
            HasCross = true,
            // Leaves room for the emblem.
            Title = { Term = look.Title, Margins = new(24, 8, 24, 20) },
            Content =
            {
                new Rect
                {
                    // Negative margins stretch the stage past the content area: 13 - 48 = -35 at
                    // the sides and bottom, 13 - 76 = -63 at the top.
                    Name = "Stage", Anchors = Anchors.Fill, Margins = new(Rim - Side, Rim - Side, Rim - Side, Rim - Head),
                    Children = { backgrounds, new Image(look.Valance) { Anchors = Anchors.Top, Pivot = new(0.5f, 1) } },
                },
                clock, over, rtRanking, pnBottom, rewardBubble,
            },
            Children = { new Image(look.Emblem) { Anchors = Anchors.Top, Y = 70, Scale = new(0.86f) }, confetti },
        };
        // The cross exists because HasCross is set above. Until this line btnClose is null, and
        // EndContentsCheck would fail.
        btnClose = frame.Cross!;
        return frame;
    }

    /// <summary>
    /// Switches to the look of a running or a finished contest. A finished contest shows the result below the list, with a button in place
    /// of the cross.
    /// </summary>
    void EndContentsCheck()
    {
        btnClose.Active = clock.Active = backgrounds[0].Active = !IsFinished;
        pnBottom.Active = over.Active = backgrounds[1].Active = IsFinished;
        // The bottom margin is 13 - 48 + 12 = -23 while the contest runs, and 177 once it is over,
        // which leaves 200 for the result.
        rtRanking.Margins = new(-Beside, (IsFinished ? ResultHeight : 0) + Rim - Side + Foot, -Beside, ListTop);
        (view.Behind, view.BehindTop) = IsFinished ? (look.Finished.Middle, look.Finished.Middle) : (look.Running.Foot, look.Running.Middle);
        pinnedEdge.Color = IsFinished ? look.Finished.Middle : look.Running.Foot;
        // A running contest counts as nothing won, even if the current rank has a reward, so no
        // confetti flies before the end.
        var won = IsFinished ? WonRewards : [];
        pnBottom.SetResult(myRankIdx, won);
        confetti.Active = won.Count > 0;
    }

    static Rect Pinned(Rect row)
    {
        (row.Anchors, row.Y) = (Anchors.Bottom, RankRow.Tallness / 2);
        return row;
    }

    static Panel Background(Skin skin) => new(skin, 0, 0) { Anchors = Anchors.Fill, CatchesTouches = false };
}
