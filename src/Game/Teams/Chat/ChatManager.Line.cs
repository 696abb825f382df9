using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>Lines break, and come back.</summary>
public sealed partial class ChatManager
{
    const float SecondsToRetry = 10;

    Engine.Routine? retry;
    bool wasConnected;

    /// <summary>How many there have been.</summary>
    int line;

    /// <summary>What was said before is being told.</summary>
    bool isPast = true;

    /// <summary>Nobody knows what was missed, so all is told anew.</summary>
    void OnOpen()
    {
        line++;
        RemoveAllChat();
    }

    void OnEnter()
    {
        InitChatActive = isPast = false;
        View.SetLoading(false);
        ForgetLost();
        PayLeftovers();
        TellNews();
        // What has become of the team since it was asked for, nobody could tell.
        MNTeam.Show(static _ => MNTeam.LoadMyTeam());
    }

    static void OnSocketError(string reason) => Log.Info($"No line to the team's chat: {reason}");

    /// <param name="isNormal">The player isn't in the team any more.</param>
    void OnClose(bool isNormal)
    {
        (isReqHeart, isPast) = (false, true);
        View.SetLoading(false);
        if (isNormal) Drop();
        else retry = Run(Retry());
    }

    IEnumerator<Wait> Retry()
    {
        yield return Wait.Seconds(SecondsToRetry);
        _chat?.Connect();
    }

    /// <summary>A hidden game listens to nobody.</summary>
    void OnPause(bool isPaused)
    {
        if (isPaused)
        {
            wasConnected = _chat != null;
            Disconnect();
        }
        else if (wasConnected)
        {
            Connect();
            View.SetLoading(_chat != null);
        }
    }
}
