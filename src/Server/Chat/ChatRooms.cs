using System.Net.WebSockets;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>
/// The open connections to the chats of all teams. A message comes here once it is on the disk and before anything else is
/// written, so all members get the same order, and nobody misses one.
/// </summary>
public sealed class ChatRooms
{
    readonly Lock one = new();
    readonly Dictionary<int, List<ChatLine>> lines = [];
    readonly TaskCompletionSource emptied = new(TaskCreationOptions.RunContinuationsAsynchronously);
    bool isClosed;

    /// <summary>The teams whose chat somebody has open.</summary>
    internal int[] Teams
    {
        get { lock (one) return [.. lines.Keys]; }
    }

    /// <summary>Adds a connection. It gets no messages before it has entered the chat.</summary>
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
    /// Sends a message to all members who have the chat open. For a player who has left or was removed, the
    /// notice of that is the last one.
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

    /// <summary>Sends a frame to one member only, on all devices.</summary>
    internal void Tell(Member member, byte[] frame)
    {
        lock (one)
        {
            foreach (var line in lines.GetValueOrDefault(member.Team) ?? [])
                if (line.Player == member.Uid && line.HasEntered) line.Send(frame);
        }
    }

    /// <summary>
    /// Closes all connections, and is done when the last one is gone. The games connect again when there is a server again.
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
