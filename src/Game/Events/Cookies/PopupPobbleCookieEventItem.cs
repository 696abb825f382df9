using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Shop;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>A box of the cookie event, with the number of cookies that it takes to open it.</summary>
sealed class PopupPobbleCookieEventItem : Rect
{
    public enum State { NonValid, NonValidAndEventOver, Valid, ValidExceptBtn, Rewarded }

    const float Side = 104, Step = 0.1f, ShowSeconds = 2, RewardWidth = 110, Room = 278;

    readonly GiftBox box = new() { Scale = new(Side / 128) };
    readonly Image closed = new() { Size = new(Side), Effect = Effect.Grey, EffectAmount = 1 };
    readonly Image fx = new("Fx_Glow", 190, 190) { Color = Color.Hex(0xffd23a), Alpha = 0.9f };
    readonly CheckBadge imgCheck = new(46) { X = 34, Y = -30 };
    readonly Label goal = new(Look.Count with { Size = 28 }) { Y = -106 };
    readonly Button btnReward = new(Look.Blue, 118, 54) { Label = { Term = "Popup_Cookie_Button_Open" }, Y = -112 };
    readonly Rect tfReward = new() { Y = 100, Components = { new HorizontalLayout { FitsWidth = true } } };
    List<SpecReward> rewards = [];
    int idx;
    State state;

    public PopupPobbleCookieEventItem()
    {
        Children.Add(fx);
        Children.Add(new Button(null, Side, Side) { Name = "Box", Clicked = () => Popup!.ShowRewards(this), Children = { closed, box } });
        Children.Add(imgCheck);
        Children.Add(goal);
        Children.Add(btnReward);
        Children.Add(tfReward);
        btnReward.Clicked = () => Popup!.Claim(this);
    }

    public required PopupPobbleCookieEvent Popup { get; init; }

    public IReadOnlyList<SpecReward> Rewards => rewards;
    public bool IsClaimable => state is State.Valid or State.ValidExceptBtn;

    /// <summary>Whether the box's rewards are still flying up.</summary>
    public bool isRewarding { get; private set; }

    public void Init(State state, List<SpecReward> rewards, int idx, int goalValue)
    {
        (this.rewards, this.idx, isRewarding) = (rewards, idx, false);
        box.Grade = rewards.FirstOrDefault()?.grade ?? 1;
        closed.Show(MNRes.GetRewardBoxSprite(rewards.FirstOrDefault()?.grade ?? 1));
        goal.Text = goalValue.ToString(CultureInfo.InvariantCulture);
        Show(state);
    }

    void Show(State state)
    {
        this.state = state;
        closed.Active = state == State.NonValidAndEventOver;
        box.Active = !closed.Active;
        imgCheck.Active = state == State.Rewarded;
        btnReward.Active = state == State.Valid;
        goal.Active = !btnReward.Active;
        SetAnimation(IsClaimable);
    }

    /// <summary>Makes the box hop and glow to show that it can be opened, or stops this.</summary>
    public void SetAnimation(bool isActive)
    {
        fx.Active = isActive;
        box.Animator.Play(isActive ? "Idle" : "Rest");
    }

    /// <summary>
    /// Opens the box and gives the player its contents. False if the box can't be opened, or was opened before, or if a new login has
    /// replaced the player's record while the popup was open.
    /// </summary>
    public bool GetReward(UserPobbleCookieData data)
    {
        if (data.IsRewarded(idx) || !IsClaimable || !PlayerDataManager.GetAllPobbleCookieData().Exists(own => ReferenceEquals(own, data))) return false;
        PlayerDataManager.GetSaveItems(rewards, EarnedBy.Cookie, "RewardByCookie", (idx + 1).ToString(CultureInfo.InvariantCulture));
        data.SetRewarded(idx);
        PlayerDataManager.SaveUserData(uploadServer: true);
        Show(State.Rewarded);
        box.Animator.Play("Open");
        isRewarding = true;
        imgCheck.PopIn(0, 0.35f);
        Popup.Run(PopUp());
        return true;
    }

    IEnumerator<Wait> PopUp()
    {
        // The rewards of the outer boxes shift to the middle, since there is little room at the side.
        float half = rewards.Count * RewardWidth / 2;
        tfReward.X = Math.Clamp(X, half - Room, Room - half) - X;
        foreach (var reward in rewards)
        {
            Audio.Play("boost_mini_icon_collect");
            ObjectGenerator.Instance.GenerateObject<RewardSeason>(RewardSeason.Template, tfReward)!.Init((ItemType)reward.item_id, reward.reward_count);
            yield return Wait.Seconds(Step);
        }
        yield return Wait.Seconds(ShowSeconds);
        isRewarding = false;
        SetAnimation(IsClaimable);
    }
}
