using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using ObjectGenerator = Velmorra.Framework.ObjectGenerator;

namespace Velmorra.UI;

/// <summary>
/// Shows rewards, then sends them to their counters: a list, a single reward, or a box that the player taps open. The player usually has
/// them already; see <see cref="RewardOptions.isSave"/>.
/// </summary>
public partial class PopupItemReward : Popup
{
    const float FirstSeconds = 0.3f, PopSeconds = 0.2f, NextSeconds = 0.06f, NextFlight = 0.03f, BoxScale = 1.6f, ReadSeconds = 1;

    public static readonly Template Template = new(nameof(PopupItemReward), static () => Build(new()));

    static readonly Vector2 initSpawnPos = new(0, 250), boxPlace = new(0, -120);

    readonly Group group = new();
    protected readonly Label textTitle = new(Look.Logo with { Size = 62, StrokeWidth = 14 }) { Y = 430, Width = 680, Height = 150 };
    readonly Label txtDesc = new(Look.Count with { Size = 28, Wrap = true }) { Y = 312, Width = 620, Height = 120 };
    readonly Label localizationTab = new(Look.Count with { Size = 32 }) { Anchors = Anchors.Fill, Margins = new(26, 6, 26, 10) };
    readonly TurningRays rays =
        new(1200) { Alpha = 0.4f, Children = { new Image("Fx_Glow", 900, 900) { Color = Color.Hex(0xffb765, 0.5f), CatchesTouches = false } } };
    readonly List<RewardItem> listItem = [];

    List<SpecReward> rewardBoxData = [];
    RewardItem? rewardItem;
    SceneObject? rewardBox;
    Action? onGetItem, onEndRewardTween;
    float readFrom = float.MinValue;
    bool isLanded, isOpenRewardBox, isCheckEndCreate, isClose;

    /// <param name="rewardBox">A box or a single reward that flies into view. Null for a list of rewards.</param>
    /// <param name="onActionGetItem">Called when the popup has closed and the rewards are flying to their counters.</param>
    /// <param name="onEndRewardTween">Called when the last reward has landed.</param>
    /// <param name="data">What the list or the box holds.</param>
    /// <param name="title">The term of the title.</param>
    public void Init(SceneObject? rewardBox, Action? onActionGetItem, Action? onEndRewardTween, List<SpecReward> data, string title = "Popup_Reward_Title",
        RewardOptions? options = null)
    {
        ClearViews();
        (this.rewardBox, onGetItem, this.onEndRewardTween, rewardBoxData) = (rewardBox, onActionGetItem, onEndRewardTween, [.. data]);
        isLanded = isOpenRewardBox = isCheckEndCreate = isClose = false;
        textTitle.Term = title;
        txtDesc.Text = "";
        readFrom = float.MinValue;
        rewardItem = rewardBox?.Get<RewardItem>();
        Heed(options ?? RewardOptions.Usual);
        localizationTab.Term = IsBox ? "Popup_Reward_TapToOpen" : "Popup_Reward_TapToClaim";
        if (rewardItem == null && data.Count > RewardLayout.Usual) rewardBoxData = Gather(data);
        rays.AnchoredPosition = rewardItem != null ? ThingPlace : RewardLayout.Middle(rewardBoxData.Count, ListPlace);
        if (IsBox) BeginWithBox(rewardItem!);
        else if (rewardItem == null) Run(CollectItemCreateRutine());
    }

    /// <summary>
    /// Says what the rewards are for. Taps are ignored for a second, as they may be meant for what was there before the popup.
    /// </summary>
    public void Explain(string text)
    {
        txtDesc.Text = text;
        readFrom = Time.UnscaledNow;
    }

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        group.Alpha = 0;
        group.FadeTo(1, 0.4f).Unscaled();
    }

    /// <summary>The place of a list of rewards of usual length.</summary>
    protected virtual Vector2 InList => new(0, 100);

    /// <summary>The largest scale of rewards for which there is room.</summary>
    protected virtual float LargestScale => 2;

    Vector2 ListPlace => rewardBoxData.Count > RewardLayout.Usual ? initSpawnPos : InList;

    /// <summary>The place to which a box or a single reward flies.</summary>
    public Vector2 ThingPlace => IsBox ? boxPlace : InList;
    public float ThingScale => IsBox ? BoxScale : RewardLayout.Scale(1);

    bool IsBox => rewardItem is { rewardType: ItemType.RewardBox };

    /// <summary>Adds up rewards of the same kind, as those of a whole month wouldn't fit on the screen.</summary>
    public static List<SpecReward> Gather(List<SpecReward> rewards) =>
        [.. rewards.GroupBy(reward => reward.item_id)
            .Select(same => new SpecReward { item_id = same.Key, reward_count = same.Sum(reward => reward.reward_count) })];

    IEnumerator<Wait> CollectItemCreateRutine()
    {
        yield return Wait.Seconds(FirstSeconds);
        PopupNeeds.Lobby.SetInput(true);
        if (!options.isCollect) yield break;
        for (int i = 0; i < rewardBoxData.Count; i++)
        {
            var view = CreateView(rewardBoxData[i]);
            ((Rect)view.Object).AnchoredPosition = RewardLayout.Place(i, rewardBoxData.Count, ListPlace);
            view.SetReSpawnAnim();
        }
        isCheckEndCreate = true;
    }

    float ViewScale => Math.Min(RewardLayout.Scale(rewardBoxData.Count), LargestScale);

    RewardItem CreateView(SpecReward reward)
    {
        var type = (ItemType)reward.item_id;
        var view = MNRes.CreateRewardItem(type, Object);
        Tweens.KillAll(view.Object);
        view.Object.SetLayer(Object.Layer);
        view.Object.Scale = new(ViewScale);
        view.InitData(type, reward.reward_count, isAnim: true);
        view.InitText(reward.reward_count, isText: true);
        listItem.Add(view);
        return view;
    }

    void ClearViews()
    {
        foreach (var view in listItem)
            if (view.Object.Parent == Object) ObjectGenerator.Instance.UnActiveObject(view.Object);
        listItem.Clear();
    }

    protected static SceneObject Build(PopupItemReward popup)
    {
        popup.isOpenTweening = false;
        popup.colorBackBlock = Look.DeepDim;
        return new Rect(720, 1280)
        {
            Components = { popup, popup.group },
            Children =
            {
                popup.rays, popup.textTitle, popup.txtDesc,
                new Panel(Look.Message, 540, 66) { Y = -300, CatchesTouches = false, Children = { popup.localizationTab } },
            },
        };
    }
}
