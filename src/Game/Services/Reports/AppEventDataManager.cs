using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>
/// Counts starts of the game, days with a visit, and minutes of play, for reports. It is only saved together with the player's record.
/// </summary>
public static class AppEventDataManager
{
    const string Key = "AppEventUserData";

    static AppEventUserData? data;
    static int tickSecond;

    static AppEventDataManager() => GameLoop.OnReset(Reset);

    public static AppEventUserData appEventUserData { get => data ??= new(); set => data = value; }

    static bool IsRegistered => appEventUserData.register_date.Year > 1970;
    static DateTime Now => PlayerNeeds.Clock.GetUtcNow().UtcDateTime;

    public static void LoadData() => data = SavedRecord.Read<AppEventUserData>(Key);

    public static void SaveData() => Preferences.SetString(Key, Json.Write(appEventUserData));

    public static void LoginSuccess(ResponsePacket_Login reply)
    {
        appEventUserData.register_date = reply.created_at;
        CountStart(reply.last_access_at);
    }

    /// <summary>Counts a start of the game without the server.</summary>
    public static void LocalLoginSuccess()
    {
        if (!IsRegistered) appEventUserData.register_date = Now;
        CountStart(Now);
    }

    static void CountStart(DateTime at)
    {
        PlayerDataManager.lastLoginDatetime = appEventUserData.last_login_date;
        appEventUserData.total_session_count++;
        CountVisit(at);
    }

    static void CountVisit(DateTime at)
    {
        if (GameUtils.GetDurationDay(appEventUserData.last_login_date, at) > 0)
        {
            appEventUserData.daily_visit_count++;
            appEventUserData.daily_start_level = PlayerDataManager.Level;
        }
        appEventUserData.last_login_date = at;
    }

    public static void StartTickEvent() => TickTimeManager.AddEvent(Tick);

    /// <summary>Called once a second. Adds each full minute to the play time, one second late.</summary>
    static void Tick()
    {
        if (++tickSecond < 61) return;
        appEventUserData.total_play_time += tickSecond / 60;
        tickSecond %= 60;
    }

    /// <summary>
    /// Counts a tap on the play button. The tap also counts as a visit on this day, since the game may have been left open for days.
    /// </summary>
    public static void AddPlayCount()
    {
        appEventUserData.play_button_click++;
        CountVisit(Now);
    }

    public static void LevelClear(DateTime clearDate) => appEventUserData.offline_last_level_clear_Date = clearDate;

    public static void LevelLocalClear()
    {
        if (Now > appEventUserData.offline_last_level_clear_Date) appEventUserData.offline_last_level_clear_Date = Now;
    }

    public static bool IsSendedStep(AppEventManager.FunnelStep step) => appEventUserData.sendedStep.Contains(step);

    public static void AddSenededStep(AppEventManager.FunnelStep step)
    {
        if (!IsSendedStep(step)) appEventUserData.sendedStep.Add(step);
    }

    /// <summary>Days since the player's first login; 0 before that.</summary>
    public static int GetSinceJoinDate() => IsRegistered ? GameUtils.GetDurationDay(appEventUserData.register_date, Now) : 0;

    static void Reset()
    {
        data = null;
        tickSecond = 0;
    }
}
