/*
 * Builds the popup that lists the collection's steps and keeps its clock running. The template
 * creates the popup and its frame together; Init has to follow, since it loads the steps, theme,
 * current step and end time. Update then works from that end time, and CheckBubblePos decides from
 * the same state which bubble a slot gets. Both click handlers close this popup first and then
 * hand over to MNCollectEvent or to the lobby.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>All steps of the collection with what they pay, and how far the player is.</summary>
public sealed class PopupMissionRewardInfo : Popup, IUpdate
{
    const float ListTop = 146, Beside = 14;

    public static readonly Template Template = new(nameof(PopupMissionRewardInfo), static () =>
    {
        var popup = new PopupMissionRewardInfo();
        return popup.frame = new PopupFrame(popup, PopupFrame.Wide, 1080)
        {
            HasCross = true,
            GuideClicked = popup.OnClickInfo,
            Title = { Term = "Popup_Collect_RedBlock_Title" },
            Content =
            {
                popup.timer, popup.sldValue, popup.scrollRect, popup.trBubblePos,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_Collect_Button_Play" }, Clicked = popup.OnClickPlay } },
        };
    });

    readonly TimeTag timer = new() { Anchors = Anchors.Top, Y = -8 };
    readonly CollectGauge sldValue = new(400, 46) { Anchors = Anchors.Top, Y = -86 };
    readonly ScrollView scrollRect = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, 4, 0, ListTop), Behind = Look.Paper, BehindTop = Look.PaperTop };
    readonly RewardBubbles trBubblePos = new() { Anchors = Anchors.Fill, Margins = new(-Beside, 0, -Beside, ListTop) };
    readonly CollectDynamicContentPanel dynamicContent;
    PopupFrame frame = null!;
    DateTime end;

    /// <summary>
    /// Built here because a field initializer can't refer to another instance field such as
    /// scrollRect.
    /// </summary>
    PopupMissionRewardInfo() => dynamicContent = new(scrollRect);

    /// <summary>All steps of the collection that the popup shows.</summary>
    internal List<SpecCollectData> getCollectList { get; private set; } = [];
    internal CollectTheme Theme { get; private set; } = CollectTheme.Current;
    internal int CurrentStep { get; private set; }

    public void Init(SpecCollectData step, int points)
    {
        (getCollectList, Theme, CurrentStep) = (SpecDataManager.Instance.GetCollectDataList(), CollectTheme.Current, step.id);
        end = MNTimer.CollectEnd;
        frame.Title.Term = Theme.Title;
        frame.Ribbon = Theme.Ribbon;
        sldValue.Show(step, points);
        dynamicContent.Init(getCollectList.Count);
        // Step ids count from 1 and list positions from 0, so step 3 focuses item 2.
        dynamicContent.FocusItem(step.id - 1);
        Update();
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public void Update() => MNCollectEvent.ShowTime(timer.Text, end);

    /// <summary>Shows a bubble that says what is in a step's box, or how to reach the step. Completed steps have no bubble.</summary>
    internal void CheckBubblePos(SpecCollectData step, SceneObject slot)
    {
        if (step.id < CurrentStep) return;
        bool isBox = (ItemType)step.reward_item == ItemType.RewardBox;
        // A box passes on its contents and any other reward an empty list, each with the theme's
        // text. The bubbles lie outside the scroll view and wouldn't follow a moving slot, so the
        // list is stopped once Show returns true.
        if (trBubblePos.Show(slot, CollectSlot.Tallness, isBox ? step.GetRewards() : [], Theme.RewardDesc)) scrollRect.StopMotion();
    }

    public void OnClickInfo()
    {
        OnPopupClose();
        MNCollectEvent.OnClickCollectPopup();
    }

    public void OnClickPlay()
    {
        if (!IsOnTop) return;
        OnPopupClose();
        UIManagerLobby.Instance.OnClickGameStart(StartLevelRute.Popup);
    }
}
