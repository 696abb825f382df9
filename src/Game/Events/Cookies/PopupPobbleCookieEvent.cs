/*
 * Runs the cookie popup from opening to closing. OnPopupOpen fetches the player's record, and Fill
 * derives from it the state of the boxes, the bar, the texts and the button; Update shows the time
 * left and calls Fill again when the event ends. Boxes pay out singly, followed by
 * RefreshAfterRewarded, or in a row through GetRewardBoxes, which holds isRewarding true so that
 * the other paths keep out of its way. Closing the popup refreshes the lobby's button.
 */
using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;
using static Velmorra.Events.PopupPobbleCookieEventItem;

namespace Velmorra.Events;

/// <summary>How many cookies the player has, and the boxes that they open.</summary>
public sealed partial class PopupPobbleCookieEvent : Popup, IUpdate
{
    const int AllRewarded = 7;
    const float CloseAfter = 2;

    List<SpecCollection> specs = [];
    UserPobbleCookieData? currentUserData;
    DateTime goalTime;
    bool isOver, isRewarding;

    bool IsDone => currentUserData!.status == AllRewarded;

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        FirstCookies.AreKnown = true;
        isRewarding = false;
        currentUserData = PlayerDataManager.GetCurrentPobbleCookieData();
        if (currentUserData == null) PopupManager.Instance.Close();
        else Fill(currentUserData);
    }

    void Fill(UserPobbleCookieData cookies)
    {
        // The goals and isOver are set first because StateOf, ShowTime and ShowProgress read them.
        specs = SpecDataManager.Instance.GetPobbleCookieCollectionSpecs();
        isOver = cookies.IsOver();
        goalTime = MNTimer.CookieEnd;
        for (int i = 0; i < boxes.Length; i++)
        {
            // The index ties a box to its goal and its rewarded mark, so there must be at least as
            // many goals as boxes, in the order of Places.
            var goal = specs[i];
            boxes[i].Init(StateOf(cookies, i), SpecDataManager.Instance.GetRewardDataList(goal.reward_group_id), i, goal.goal_value);
        }
        ShowTime();
        ShowProgress(cookies);
        ShowButton();
        btnClose.Active = !isOver;
        canBackButtonClose = isOver;
    }

    /// <summary>
    /// An opened box stays Rewarded whatever the count. For a goal of 10, 10 cookies give Valid, or
    /// ValidExceptBtn once the event is over, which leaves claiming to the popup's button; 9 give
    /// NonValid or NonValidAndEventOver.
    /// </summary>
    State StateOf(UserPobbleCookieData cookies, int i) =>
        cookies.IsRewarded(i) ? State.Rewarded
        : cookies.mission_value >= specs[i].goal_value ? isOver ? State.ValidExceptBtn : State.Valid
        : isOver ? State.NonValidAndEventOver : State.NonValid;

    void ShowProgress(UserPobbleCookieData cookies)
    {
        var hurdle = specs.Where(goal => goal.goal_value > cookies.mission_value).MinBy(goal => goal.goal_value);
        int k = hurdle == null ? -1 : specs.IndexOf(hurdle);
        // The bar fills from the last box reached towards the next: with the second goal ahead and
        // a rate of 0.5 it stands at 0.26 + 0.33 * 0.5 = 0.425. Before the first goal it sets out
        // from Start.
        float from = k > 0 ? Places[k - 1] : Start;
        slider.Fill(hurdle == null ? 1 : from + (Places[k] - from) * cookies.GetProgressRate());
        count.Text = cookies.mission_value.ToString(CultureInfo.InvariantCulture);
        imgBackground.Show(CookieLook.Oven(cookies));
        localDesc.Term = isOver ? "Popup_Cookie_Desc_End" : hurdle == null ? "Popup_Cookie_Desc_Done" : "Popup_Cookie_Desc_Progress";
        if (hurdle != null) localDesc.With("Count", (hurdle.goal_value - cookies.mission_value).ToString(CultureInfo.InvariantCulture));
    }

    void ShowTime()
    {
        if (isOver) time.Text.Term = "Popup_VIPPass_End_Time_Desc";
        else GameUtils.SetLocalizedTimeFormat(time.Text, (long)MNTimer.Until(goalTime));
    }

    void ShowButton()
    {
        btnConfirm.Label.Term = IsDone ? "Popup_VIPPass_End_Time_Desc"
            : currentUserData!.GetRewardCount() > 0 ? "Popup_Cookie_Button_Receive" : "Popup_Cookie_Button_Play";
        btnConfirm.Interactable = !isRewarding && !IsDone;
    }

    public void Update()
    {
        if (currentUserData == null) return;
        CloseBubble();
        // Hides the text while rewards rise in front of it.
        localDesc.Active = !Array.Exists(boxes, static box => box.isRewarding);
        if (isOver) return;
        // The event may end at midnight while the popup is open.
        if (MNTimer.HasEnded(goalTime) && !isRewarding) Fill(currentUserData);
        else ShowTime();
    }

    /// <summary>Updates the popup after the player has opened a single box. Closes the popup once no box is left.</summary>
    void RefreshAfterRewarded()
    {
        // A box claimed on its own while GetRewardBoxes runs needs no refresh here, as that method
        // does it at its end.
        if (isRewarding) return;
        ShowProgress(currentUserData!);
        ShowButton();
        if (IsDone) Run(CloseSoon());
    }

    /// <summary>Closes this popup after a while, once nothing covers it.</summary>
    IEnumerator<Wait> CloseSoon()
    {
        yield return Wait.Seconds(CloseAfter);
        yield return Wait.Until(() => IsOnTop);
        OnPopupClose();
    }

    public void OnConfirmClick()
    {
        if (isRewarding) return;
        if (currentUserData!.GetRewardCount() > 0)
        {
            Run(GetRewardBoxes(currentUserData));
            return;
        }
        OnPopupClose();
        UIManagerLobby.Instance.OnClickGameStart(StartLevelRute.Popup);
    }

    /// <summary>Opens all boxes that the player can open, one after the other.</summary>
    IEnumerator<Wait> GetRewardBoxes(UserPobbleCookieData cookies)
    {
        isRewarding = true;
        ShowButton();
        foreach (var box in boxes)
            if (box.GetReward(cookies)) yield return Wait.Until(() => !box.isRewarding);
        isRewarding = false;
        ShowProgress(cookies);
        ShowButton();
        // While the event runs and boxes are left, the popup stays open so that the player can go
        // on to a game.
        if (isOver || IsDone) OnPopupClose();
    }

    protected override void OnPopupClosed()
    {
        DidavezArerurButton.PobbleCookieInit();
        AlbumLesson.ColletTutorial_1();
    }
}
