using System.Text.Json;
using Velmorra.Engine.Storage;

namespace Velmorra.Chat;

/// <param name="timestamp">Unix milliseconds. No other message of the team has the same.</param>
/// <param name="extra_param">JSON.</param>
public sealed record ReceiveMessage(long timestamp, long uid, string name, int message_type, string message, string extra_param)
{
    public ChatMessageType Type => (ChatMessageType)message_type;

    /// <summary>Throws <see cref="JsonException"/> for what can't be read.</summary>
    public T Extra<T>() => Json.Read<T>(extra_param) ?? throw new JsonException($"no {typeof(T).Name}");

    /// <summary>For what the message can do without.</summary>
    public T ExtraOr<T>(T none)
    {
        try { return Json.Read<T>(extra_param) ?? none; }
        catch (JsonException) { return none; }
    }
}

/// <param name="lastItemTime">Where the next page goes on; -1 if the server leaves that to the oldest message.</param>
/// <param name="items">The newest first.</param>
public sealed record ReceiveHistory(bool isLastPage, long lastItemTime, IReadOnlyList<ReceiveMessage> items);

/// <param name="statusCode">As the team service's codes.</param>
/// <param name="data">JSON.</param>
public sealed record ReceiveError(string message, int statusCode, string data);

/// <summary>A member who has come to the chat.</summary>
public sealed record ReceiveConnected(long uid, string name);
