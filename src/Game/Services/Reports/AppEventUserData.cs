namespace Velmorra.Services;

/// <summary>What this device has counted about its player, for reports.</summary>
public sealed class AppEventUserData
{
    public int pay_count;

    /// <summary>US dollars.</summary>
    public float pay_amount;

    /// <summary>Minutes.</summary>
    public int total_play_time;
    public int daily_visit_count;
    public DateTime register_date;
    public DateTime last_login_date;
    public int total_session_count;
    public int play_button_click;
    public int daily_start_level;
    public DateTime offline_last_level_clear_Date;
    public List<AppEventManager.FunnelStep> sendedStep = [];
}
