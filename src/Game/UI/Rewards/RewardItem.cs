using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.UI;

/// <summary>One reward: its picture, how many, and how it appears and flies.</summary>
public sealed class RewardItem : Component, IPointerTaker
{
    const float Size = 130;

    static readonly Clip[] clips =
    [
        new("Rest"),
        new("Spawn", 0.3f) { Scale("Icon", (0, 0.3f), (0.16f, 1.2f, Ease.OutQuad), (0.3f, 1)), Then("Rest") },
        new("Respawn", 0.4f)
        {
            Scale("Icon", (0, 0), (0.25f, 1.15f, Ease.OutQuad), (0.4f, 1)), Rotate("Icon", (0, -20), (0.4f, 0, Ease.OutBack)),
            Scale("Count", (0.15f, 0), (0.4f, 1, Ease.OutBack)), Then("Rest"),
        },
        new("Wing", 0.5f, loop: true) { ScaleX("Icon", (0, 1), (0.125f, 0.55f), (0.25f, 1), (0.375f, 0.55f), (0.5f, 1)) },
    ];

    readonly Image imgItem = new() { Name = "Icon", Size = new(Size), KeepsAspect = true, CatchesTouches = false };
    readonly Label txtCnt = new(Look.Count with { Size = 34 }) { Name = "Count", Y = -74 };
    readonly Particles trail = new(Recipes.Glitter) { InCanvas = true, Active = false };
    readonly Animator anim = new(clips);

    /// <summary>The animated box, if the reward is a box. Null for all other rewards, which show a picture.</summary>
    GiftBox? box;

    /// <summary>The bubble that tells what is in the box.</summary>
    RewardBubble? pnSpeech;
    List<SpecReward> boxRewardData = [];

    public ItemType rewardType { get; private set; }
    public int rewardCnt { get; private set; }

    /// <summary>One template for each kind, so that a pooled icon always finds its own picture.</summary>
    public static Template MakeTemplate(ItemType type) => new($"Reward {type}", () =>
    {
        var item = new RewardItem();
        item.imgItem.Sprite = MNRes.GetRewardPicture(type);
        var view = new Rect(Size, Size) { Components = { item, item.anim }, Children = { item.trail, item.imgItem, item.txtCnt } };
        if (type != ItemType.RewardBox) return view;
        item.imgItem.Visible = false;
        item.imgItem.Children.Add(item.box = new());
        item.box.Animator.Event += _ => item.Opened.Raise(item);
        view.Children.Add(item.pnSpeech = new());
        return view;
    });

    /// <param name="cnt">The amount. For a box without a grade, the group of rewards that are inside.</param>
    public void InitData(ItemType type, int cnt, bool isAnim, int grade = 0)
    {
        (rewardType, rewardCnt) = (type, cnt);
        txtCnt.Active = trail.Active = false;
        imgItem.Sprite = MNRes.GetRewardPicture(type);
        anim.Rebind();
        SettingSpeed(1);
        if (isAnim) anim.IsOn = true;
        if (box == null) return;
        Opened = null;
        box.Animator.Play("Rest");
        boxRewardData = grade > 0 ? [] : SpecDataManager.Instance.GetRewardBox(cnt);
        ChangeBoxImage(grade > 0 ? grade : boxRewardData.FirstOrDefault()?.grade ?? 1);
        TellsContents = true;
        SpeechActiveFalse();
    }

    /// <summary>Shows or hides the amount. A box never shows it, since its amount only tells which rewards are inside.</summary>
    public void InitText(int cnt, bool isText)
    {
        txtCnt.Active = isText && rewardType != ItemType.RewardBox;
        txtCnt.Text = AmountText(rewardType, cnt);
    }

    /// <summary>An amount as players read it: unlimited times in hours and minutes, everything else as a number.</summary>
    public static string AmountText(ItemType type, int count)
    {
        if (!PlayerDataManager.IsUnlimited(type)) return string.Create(Texts.Culture, $"x{count:N0}");
        if (count < 3600) return MinutesText(count);
        string hours = string.Format(Texts.Culture, Texts.Get("TIME_HOURS"), count / 3600);
        // Only gifts that are added up come to hours and minutes.
        return count % 3600 < 60 ? hours : $"{hours} {MinutesText(count % 3600)}";
    }

    public static string MinutesText(int seconds) => string.Format(Texts.Culture, Texts.Get("TIME_MINUTES"), seconds / 60);

    /// <summary>Called when a box has burst open and its contents come out.</summary>
    public Action? Opened { get; set; }

    /// <summary>Whether a tap on a box tells what is in it. If not, taps go through to what lies below.</summary>
    public bool TellsContents { set => ((Rect)Object).CatchesTouches = value; }

    public bool Takes(PointerKind kind) => kind == PointerKind.Click;
    public void OnPointer(in PointerEvent e) => OnClickBubble();

    /// <summary>
    /// Tells what is in a box, until the next touch. The bubble is above the box's neighbours, and never beyond the edge of the screen.
    /// </summary>
    public void OnClickBubble()
    {
        if (pnSpeech == null || boxRewardData.Count == 0) return;
        Object.SiblingIndex = Object.Parent!.Children.Count - 1;
        pnSpeech.Init(boxRewardData, "");
        pnSpeech.PopUp(new(0, (Size + pnSpeech.Height) / 2 + RewardBubble.Apart), ((Rect)Object).ToScreen(default).X - Screen.Width / 2, Screen.Width);
    }

    public void SpeechActiveFalse()
    {
        if (pnSpeech != null) pnSpeech.Active = false;
    }

    /// <summary>Gives a box the look of a grade, from 1 to 3.</summary>
    public void ChangeBoxImage(int grade)
    {
        if (box != null) box.Grade = Math.Clamp(grade, 1, 3);
    }

    /// <summary>Lets a box that has landed hop, to ask for a tap.</summary>
    public void RewardBoxPlayEffect() => box?.Animator.Play("Idle");

    public void RewardBoxOpen() => box?.Animator.Play("Open");

    public void PlayAnim(string animName) => anim.Play(animName);

    public void SettingSpeed(float speed) => anim.Speed = speed;

    /// <summary>Lets the icon pop up, unless it is a coin, of which there are too many.</summary>
    public void SetSpawnAnim()
    {
        if (rewardType != ItemType.Coin) PlayAnim("Spawn");
    }

    public void SetReSpawnAnim() => PlayAnim("Respawn");

    /// <summary>Lets the icon flutter and leave a trail, unless it is a box.</summary>
    public void WingAnim()
    {
        if (rewardType == ItemType.RewardBox || !Object.IsRunning) return;
        trail.Active = true;
        PlayAnim("Wing");
    }

    // Nothing in the game calls this yet.

    /// <summary>Shows an amount with the picture of what a block collection asks for.</summary>
    public void InitCollectImg(string idx, int cnt, bool isText)
    {
        InitText(cnt, isText);
        imgItem.Show(idx);
    }
}
