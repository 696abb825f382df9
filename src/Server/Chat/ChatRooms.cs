using System.Net.WebSockets;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>
/// The open connections to the chats of all teams. Each message arrives here after it is on the disk and before anything else is written.
/// So all members get all messages in the same order.
/// </summary>
public sealed class ChatRooms
{
    readonly Lock one = new();
    readonly Dictionary<int, List<ChatLine>> lines = [];
    readonly TaskCompletionSource emptied = new(TaskCreationOptions.RunContinuationsAsynchronously);
    bool isClosed;

    /// <summary>The teams whose chat is open on at least one device.</summary>
    internal int[] Teams
    {
        get { lock (one) return [.. lines.Keys]; }
    }

    /// <summary>Adds a connection. It gets no messages until it has entered the chat.</summary>
    internal void Open(ChatLine line)
    {
        lock (one)
        {
            if (isClosed) line.Close(WebSocketCloseStatus.EndpointUnavailable);
            else if (lines.TryGetValue(line.Team, out var others)) others.Add(line);
            else lines.Add(line.Team, [line]);
        }
    }

    internal void Drop(ChatLine line)
    {
        lock (one)
        {
            if (lines.TryGetValue(line.Team, out var others) && others.Remove(line) && others.Count == 0) lines.Remove(line.Team);
            if (isClosed && lines.Count == 0) emptied.TrySetResult();
        }
    }

    /// <summary>
    /// Sends a message to all members who have the chat open. A player who leaves or is removed gets the notice about that as the last
    /// message.
    /// </summary>
    internal void Hear(ChatMessage message)
    {
        lock (one)
        {
            if (!lines.TryGetValue(message.Team, out var listening)) return;
            byte[] frame = ChatFrames.Received(message);
            foreach (var line in listening)
            {
                if (line.HasEntered) line.Send(frame);
                if (message.Type is ChatMessageType.LEAVE or ChatMessageType.BAN && message.Uid == line.Player) line.Close(WebSocketCloseStatus.NormalClosure);
            }
        }
    }

    /// <summary>Sends a frame to a single member, on all of the member's devices.</summary>
    internal void Tell(Member member, byte[] frame)
    {
        lock (one)
        {
            foreach (var line in lines.GetValueOrDefault(member.Team) ?? [])
                if (line.Player == member.Uid && line.HasEntered) line.Send(frame);
        }
    }

    /// <summary>
    /// Closes all connections, and completes when the last connection is gone. The games reconnect when the server is back.
    /// </summary>
    internal Task Close()
    {
        lock (one)
        {
            isClosed = true;
            foreach (var line in lines.Values.SelectMany(static listening => listening)) line.Close(WebSocketCloseStatus.EndpointUnavailable);
            return lines.Count == 0 ? Task.CompletedTask : emptied.Task;
        }
    }
}
