/*
 * Lays out the rank on the left, the prize or a note that there is none in the middle, and the
 * button on the right. The constructor builds both middle parts at the same place, so SetResult
 * has to be called to choose one of them and to fill in the rank.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Shop;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>How the contest ended for the player: the rank, its prize if it has one, and the button that fetches it.</summary>
sealed class RankResult : Panel
{
    public const float Tallness = 196;
    const float Gift = 128;

    readonly Label txtRank = new(Look.BigCount with { Size = 76, Fill = Color.Hex(0xfff6a8), FillBottom = Color.Hex(0xffb52a) })
    {
        Y = -14, Width = 160, Height = 100,
    };
    readonly Rect objReward;
    readonly Label objNoReward = new(Look.Count with { Size = 23, Wrap = true, LetterSpacing = 0 })
    {
        Term = "Popup_Rank_NoReward", X = -16, Width = 216, Height = 130,
    };
    readonly Button btnClaim;

    public RankingRewardItem imgReward { get; } = new(Gift);

    public RankResult(RankLook look, Action claim) : base(look.Result, 634, Tallness)
    {
        btnClaim = new(Look.Green, 190, 92) { X = 196, Clicked = claim };
        objReward = new(150, 150) { X = -16, Children = { new TurningRays(230) { Y = Amount.Lift * Gift }, imgReward } };
        Children.Add(new Rect(150, 150)
        {
            X = -212,
            Children = { txtRank, new Label(Look.Count with { Size = 22 }) { Term = "Popup_Rank_Place", Y = 52, Width = 190, Height = 32 } },
        });
        Children.Add(objReward);
        Children.Add(objNoReward);
        Children.Add(btnClaim);
    }

    /// <summary>
    /// An empty list means a rank without a prize; null isn't allowed. Rank 12 without a prize
    /// shows "#12", the note and "OK".
    /// </summary>
    public void SetResult(int rank, List<SpecReward> won)
    {
        txtRank.Text = string.Create(CultureInfo.InvariantCulture, $"#{rank}");
        objReward.Active = won.Count > 0;
        objNoReward.Active = won.Count == 0;
        imgReward.Initialize(won);
        // Only the caption changes. The button runs the same claim action with or without a prize.
        btnClaim.Label.Term = won.Count > 0 ? "Claim" : "OK";
    }
}
