using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>
/// The panel of the week's collection, above the lobby's room. It shows how many pieces the next gift takes, and the time that is left. It
/// hides once all steps are completed, when the collection ends, and while the device is offline.
/// </summary>
public sealed partial class MNCollectEvent : SceneSingleton<MNCollectEvent>, IStart
{
    const string Over = "Popup_VIPPass_End_Time_Desc";

    DateTime end, day;

    /// <summary>
    /// Whether the pieces of a won level are being shown on the panel. If their collection ends meanwhile, the next one appears afterwards.
    /// </summary>
    internal bool isCounting;

    public void Start()
    {
        Init();
        TickTimeManager.AddEvent(SetTimer);
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.LevelChanged, Init);
        IRVManager.Instance.AddOnNetworkStateChangeFunction(Follow);
    }

    protected override void OnDestroy()
    {
        TickTimeManager.RemoveEvent(SetTimer);
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.LevelChanged, Init);
        if (IRVManager.IsLive) IRVManager.Instance.RemoveOnNetworkStateChangeFunction(Follow);
        base.OnDestroy();
    }

    /// <summary>Called when the connection changes: hides the panel while the device is offline, and shows it again afterwards.</summary>
    void Follow(NetReachabilityStatus status) => Init();

    static bool IsOpen => PlayerDataManager.Level >= OptionDataManager.CollectionStartLevel
        && IRVManager.Instance.CurrentNetStatus != NetReachabilityStatus.Offline;

    /// <summary>The player's current step of the collection, and how many pieces it has. Null while nothing can be collected.</summary>
    static (SpecCollectData Step, int Points)? Current => IsOpen && PlayerDataManager.GetCollectData() is [.., var progress] && !MNTimer.IsOver(progress)
        && SpecDataManager.Instance.GetCollectDataList().ElementAtOrDefault(progress.collection_mission_id - 1) is { } step
            ? (step, progress.mission_value) : null;

    /// <summary>
    /// Shows the collection as it is now. Called when the lobby opens, when another collection begins, and when the player's level or the
    /// connection changes.
    /// </summary>
    public void Init()
    {
        day = SpecNeeds.Calendar.PacificNow.Date;
        if (IsOpen) CheckCollectData();
        end = MNTimer.CollectEnd;
        view.Active = Current != null && MNTimer.IsCollecting(end);
        ShowProgress();
        SetTimer();
    }

    void ShowProgress()
    {
        if (Current is { } current) gauge.Show(current.Step, current.Points);
        else Hide();
    }

    internal void Appear() => view.Active = true;

    internal void Hide() => view.Active = false;

    /// <summary>
    /// Shows the time that is left, once a second, and hides the panel a moment before the end. Pieces that arrive after that, but before
    /// midnight, still count. At midnight the panel goes on with the next collection.
    /// </summary>
    void SetTimer()
    {
        if (day != SpecNeeds.Calendar.PacificNow.Date && !isCounting) Init();
        else if (view.Active && !ShowTime(timer.Text, end)) Hide();
    }

    /// <summary>Shows how long a collection still lasts. After its end, says that it is over and returns false.</summary>
    internal static bool ShowTime(Label text, DateTime end)
    {
        bool isRunning = MNTimer.IsCollecting(end);
        if (isRunning) GameUtils.SetLocalizedTimeFormat(text, (long)MNTimer.Until(end));
        else if (text.Term != Over) text.Term = Over;
        return isRunning;
    }

    /// <summary>Opens the list of the collection's steps, or for a player without any pieces an explanation of the collection.</summary>
    public void OnClickInitCollectPopup()
    {
        if (PopupManager.Instance.IsOpendedPopup() || Current is not { } current) return;
        if (current is { Step.id: 1, Points: 0 }) OnClickCollectPopup();
        else ((PopupMissionRewardInfo)PopupManager.Instance.Open(E_Popup.PopupMissionRewardInfo)).Init(current.Step, current.Points);
    }

    /// <summary>Opens the popup that explains the collection. Returns null, and opens nothing, while nothing can be collected.</summary>
    public static PopupMissionStart? OnClickCollectPopup()
    {
        if (Current is not { } current) return null;
        var popup = (PopupMissionStart)PopupManager.Instance.Open(E_Popup.PopupMissionStart);
        popup.Init(current.Step, current.Points);
        return popup;
    }
}
