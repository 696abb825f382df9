using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>Handles the connection to the chat when it opens, breaks and comes back.</summary>
public sealed partial class ChatManager
{
    const float SecondsToRetry = 10;

    Engine.Routine? retry;
    bool wasConnected;

    /// <summary>The number of the current connection. Each new connection gets the next number.</summary>
    int connection;

    /// <summary>Whether incoming messages are old ones, which the server sends again.</summary>
    bool isPast = true;

    /// <summary>
    /// Empties the chat for a new connection. The server then sends the latest messages again, with any that were missed.
    /// </summary>
    void OnOpen()
    {
        connection++;
        RemoveAllChat();
    }

    void OnEnter()
    {
        InitChatActive = isPast = false;
        View.SetLoading(false);
        ForgetLost();
        PayLeftovers();
        TellNews();
        // The team may have changed while the chat was disconnected.
        MNTeam.Show(static _ => MNTeam.LoadMyTeam());
    }

    static void OnSocketError(string reason) => Log.Info($"No line to the team's chat: {reason}");

    /// <param name="isNormal">Whether the server has closed the connection for good, because the player isn't in the team any more.</param>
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

    /// <summary>Disconnects the chat while the game is in the background.</summary>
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
