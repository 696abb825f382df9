namespace Velmorra.Services;

/// <summary>Tells an outside service of the milestones that a player reaches. There is no such service: they are only logged.</summary>
public class MMPBase
{
    public enum EventName
    {
        login, hard_currency_spent, stage_03_clear, stage_05_clear, stage_10_clear, stage_12_clear, stage_15_clear, stage_20_clear,
        stage_30_clear, stage_50_clear, stage_100_clear, episode_01_completed, episode_02_completed, episode_03_completed,
        episode_04_completed, episode_05_completed,
    }

    public virtual void Init() { }

    public virtual void SendEvent(EventName name) => Engine.Log.Info($"Milestone: {name}");
}
