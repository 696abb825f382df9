using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>Counts starts, days and minutes of play. Saved with the player's record only.</summary>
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

    /// <summary>A start without the server.</summary>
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

    /// <summary>Each minute counts once it is over by a second.</summary>
    static void Tick()
    {
        if (++tickSecond < 61) return;
        appEventUserData.total_play_time += tickSecond / 60;
        tickSecond %= 60;
    }

    /// <summary>Whoever plays is there, also in a game that was left open for days.</summary>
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

    /// <summary>Nobody has joined before the first login.</summary>
    public static int GetSinceJoinDate() => IsRegistered ? GameUtils.GetDurationDay(appEventUserData.register_date, Now) : 0;

    static void Reset()
    {
        data = null;
        tickSecond = 0;
    }
}
