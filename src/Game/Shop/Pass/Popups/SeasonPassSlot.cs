using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Shop;

/// <summary>
/// A level of the track: its badge on the path, a gift for everybody on the left, a better one for owners of the pass on the right.
/// </summary>
public sealed class SeasonPassSlot : DynamicContent<int>
{
    public const float RowWidth = 612, RowHeight = 146, GiftX = 186;

    const float BadgeSize = 92, FillSeconds = 0.5f;

    public static readonly Template Template = new(nameof(SeasonPassSlot), static () => new SeasonPassSlot().Build());

    const string Ahead = "#6e3303", Reached = "#1c5445";

    static readonly string[] sprStep = ["Pass_Badge0", "Pass_Badge1"];
    static readonly Clip beckon = new("Beckon", 1.6f, loop: true) { Scale("", (0, 0.9f), (0.8f, 1.12f, Ease.InOutSine), (1.6f, 0.9f, Ease.InOutSine)) };

    readonly Panel objCurrentBg = new(PassLook.NextRow, RowWidth, RowHeight - 4) { CatchesTouches = false };
    readonly Image objGlow = new("Fx_Glow", 190, 190) { Color = Color.Hex(0xffd23e), Components = { new Animator([beckon]) } };
    readonly PassPath sldProgress = new(RowHeight - BadgeSize + 10) { Y = RowHeight / 2 };
    readonly Image imgCnt = new(sprStep[0], BadgeSize, BadgeSize);
    readonly Image idxZeroHeart = new("Icon_Life", 56, 56) { Y = 1 };
    readonly Label txtIdx = new(Look.Headline with { Size = 36, Wrap = false }) { Y = 1, Width = 60, Height = 50 };
    readonly SeasonGift nomal, premium;

    SeasonPassSlot() => (nomal, premium) = (new(this, isNomal: true) { X = -GiftX }, new(this, isNomal: false) { X = GiftX });

    public int idx => data;
    public PopupSeasonPass? popup { get; private set; }

    /// <summary>Whether the pass was just bought, and the animation that opens its locks hasn't finished yet.</summary>
    public bool isSeasonPassBuy => popup?.isSeasonPassBuy == true;

    /// <summary>The two gifts, at which the lesson points.</summary>
    public Rect nomalCanvas => nomal;
    public Rect premiumCanvas => premium;

    Rect Build() => new(RowWidth, RowHeight)
    {
        Components = { this },
        Children = { objCurrentBg, objGlow, sldProgress, imgCnt, idxZeroHeart, txtIdx, nomal, premium },
    };

    /// <summary>Finds the popup first, since the row needs it to show a level.</summary>
    protected override void OnWake()
    {
        popup = Object.GetUp<PopupSeasonPass>();
        base.OnWake();
    }

    public override void Refresh()
    {
        bool isReached = idx <= PlayerDataManager.currentSeasonLevel;
        idxZeroHeart.Active = idx == 0;
        txtIdx.Active = sldProgress.Active = idx > 0;
        txtIdx.Text = idx.ToString(CultureInfo.InvariantCulture);
        objGlow.Active = objCurrentBg.Active = idx == PlayerDataManager.currentSeasonLevel + 1;
        Tweens.KillAll(sldProgress);
        sldProgress.Fill(isReached ? 1 : 0);
        ShowBadge(isReached);
        nomal.Show(idx);
        premium.Show(idx);
    }

    public override void OnBeforeIndexChange()
    {
        nomal.TakeRewardsAway();
        premium.TakeRewardsAway();
    }

    /// <summary>Fills the path up to the badge, then lights up the badge.</summary>
    public void SetSld() => SetSliderTween().OnDone(() =>
    {
        ShowBadge(isReached: true);
        imgCnt.PunchScale(0.35f, 0.5f);
        Audio.Play("pass_level_up");
    });

    /// <summary>Fills the path up to the badge, but leaves the badge as it is.</summary>
    public Tween SetSliderTween() => Tweens.Value(0, 1, FillSeconds, sldProgress.Fill).On(sldProgress);

    /// <summary>Shows that the level's gifts can be taken from now on.</summary>
    public void SetButton()
    {
        nomal.Offer();
        premium.Offer();
    }

    public void OpenLock() => premium.OpenLock();

    void ShowBadge(bool isReached)
    {
        ChangeImg(isReached ? 1 : 0);
        ChangeColor(isReached ? Reached : Ahead);
    }

    /// <summary>Sets the badge's picture: 0 before the level is reached, 1 from then on.</summary>
    public void ChangeImg(int idx) => imgCnt.Show(sprStep[idx]);

    /// <summary>Sets the colour of the level's number. A text that isn't a colour changes nothing.</summary>
    public void ChangeColor(string colorHex) => txtIdx.ChangeColor(colorHex);
}
