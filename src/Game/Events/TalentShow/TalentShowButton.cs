using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;
using static Velmorra.Data.TalentShowEventData;

namespace Velmorra.Events;

/// <summary>
/// The lobby's button for the talent show. It invites the player to a new show, then tells the rank and the time that is left, and at last
/// that a prize waits.
/// </summary>
public sealed class TalentShowButton : SideButton, IEventButton
{
    /// <summary>The height of the caption while it tells the show's name, which takes two lines.</summary>
    const float CallHeight = 56;

    readonly Label txtRank = new(Look.PinkRibbon.Text with { Size = 24 }) { Y = 2, Width = 76, Height = 32 };
    readonly Panel rank;
    readonly ClimbingRank climb;
    State shown;
    bool isPrepared;

    public TalentShowButton()
    {
        Name = "TalentShow";
        climb = new(txtRank, static place => string.Create(CultureInfo.InvariantCulture, $"#{place}"));
        rank = new(Look.PinkRibbon, 78, 38) { Y = -18, CatchesTouches = false, Children = { txtRank } };
        Picture.Children.Add([new Image("Show_Button", 100, 100), rank]);
        Components.Add(new EverySecond(Tick) { Started = Start });
        Clicked = TalentShowVisit.OnClick;
    }

    GameEndInfo.EventType IEventButton.Takes => GameEndInfo.EventType.TalentShow;

    /// <summary>Changes the displayed rank to the new one, number by number. Called when won cups arrive at the button.</summary>
    public void Count(int coming)
    {
        Init();
        climb.Climb();
    }

    /// <summary>Updates the button after something about the player's talent show has changed.</summary>
    public static void TalentShowInit() => Scenes.Active.GetDown<TalentShowButton>(inactiveToo: true)?.Init();

    void Start()
    {
        Init();
        UIManagerLobby.Instance.Run(PrizeClaim.SendLeftoversLater());
    }

    /// <summary>Prepares the popups that the button opens.</summary>
    public static IEnumerator<Wait> Prefetch()
    {
        _ = PopupTalentShowStart.Template.Prototype;
        yield return Wait.NextFrame;
        for (var ranking = EventRankPopup.Prefetch(PopupTalentShowRank.Template, TalentShowRankingSlot.Template); ranking.MoveNext();)
            yield return ranking.Current;
    }

    public void Init()
    {
        // A player who isn't in the final ranking has no prize to claim.
        if (PlayerDataManager.RewardAbleTalentEventData is { rankList: not null, OwnRank: 0 }) PlayerDataManager.RewardAbleTalentEventData = null;
        var state = shown = PlayerDataManager.GetTalentShowState();
        Active = state != State.Closed && PlayerDataManager.Level >= OptionDataManager.TalentShowStartLevel;
        if (!Active) return;
        if (!isPrepared) UIManagerLobby.Instance.GetReady(Prefetch);
        isPrepared = true;
        var (group, place) = state switch
        {
            State.Continue => (PlayerDataManager.talentEventData!.group_id, PlayerDataManager.talentEventData.rank),
            State.RewardAble => (PlayerDataManager.RewardAbleTalentEventData!.group_id, PlayerDataManager.RewardAbleTalentEventData.OwnRank),
            _ => (0, 0),
        };
        rank.Active = place > 0;
        if (place > 0) climb.Show(group, place);
        Notice = state != State.Continue ? "!" : null;
        Caption.IsCall = state != State.Continue;
        Caption.Height = state == State.StartAble ? CallHeight : TimeTag.SmallHeight;
        Caption.AnchoredPosition = new(0, Caption.Height / 2);
        if (state == State.Continue) GameUtils.SetLocalizedTimeFormat(Caption.Text, (long)MNTimer.GetTalentShowTimer());
        else Caption.Text.Term = state == State.StartAble ? "Lobby_TalentShow" : "Popup_VIPPass_End_Time_Desc";
    }

    /// <summary>Shows the time that is left. Updates the whole button when a show begins or ends.</summary>
    void Tick()
    {
        if (PlayerDataManager.GetTalentShowState() != shown) Init();
        if (shown != State.Continue) return;
        if (MNTimer.GetTalentShowTimer() > 0) GameUtils.SetLocalizedTimeFormat(Caption.Text, (long)MNTimer.GetTalentShowTimer());
        else
        {
            PlayerDataManager.RefreshTalentRewardAble();
            Init();
        }
    }
}
