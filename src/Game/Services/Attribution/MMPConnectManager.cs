using Velmorra.Framework;

namespace Velmorra.Services;

/// <summary>Passes on the milestones that a player reaches, once it was initialized.</summary>
public sealed class MMPConnectManager : SceneSingleton<MMPConnectManager>
{
    MMPBase? MMPConnect;

    public void Init()
    {
        MMPConnect = new();
        MMPConnect.Init();
    }

    public void SendEvent(MMPBase.EventName eventName) => MMPConnect?.SendEvent(eventName);

    /// <summary>Reports a won level, if it is a milestone. Few are.</summary>
    public void SendLevelClear(int level)
    {
        if (Enum.TryParse($"stage_{level:D2}_clear", out MMPBase.EventName milestone)) SendEvent(milestone);
    }

    public void SendEpisodeCompleted(int episode)
    {
        if (Enum.TryParse($"episode_{episode:D2}_completed", out MMPBase.EventName milestone)) SendEvent(milestone);
    }
}
