using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>The chat of the player's team, which nobody has opened yet: it keeps what the team's page says, and tells nothing.</summary>
public sealed class ChatManager : SceneSingleton<ChatManager>
{
    public bool InitChatActive = true, InitJoin;

    /// <summary>Members have come or gone since their list was drawn.</summary>
    public bool isJoinElsePlayer;

    /// <summary>Requests of others for lives that the player could answer.</summary>
    public int reqHeartCnt;

    public void Initialize() { }
    public void ReConnect() { }
    public void Disconnect() { }
    public void RemoveAllChat() { }
}
