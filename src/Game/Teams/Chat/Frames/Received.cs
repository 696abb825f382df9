using System.Text.Json;
using Velmorra.Engine.Storage;

namespace Velmorra.Chat;

/// <param name="timestamp">Unix milliseconds. Each message of the team has a different time.</param>
/// <param name="extra_param">The other details of this type of message, as JSON.</param>
public sealed record ReceiveMessage(long timestamp, long uid, string name, int message_type, string message, string extra_param)
{
    public ChatMessageType Type => (ChatMessageType)message_type;

    /// <summary>Reads the message's details. Throws a <see cref="JsonException"/> if they can't be read.</summary>
    public T Extra<T>() => Json.Read<T>(extra_param) ?? throw new JsonException($"no {typeof(T).Name}");

    /// <summary>Reads the message's details. Returns <paramref name="none"/> if they can't be read.</summary>
    public T ExtraOr<T>(T none)
    {
        try { return Json.Read<T>(extra_param) ?? none; }
        catch (JsonException) { return none; }
    }
}

/// <param name="lastItemTime">The next page holds messages from before this time. If it is -1, the oldest message's time counts.</param>
/// <param name="items">The newest first.</param>
public sealed record ReceiveHistory(bool isLastPage, long lastItemTime, IReadOnlyList<ReceiveMessage> items);

/// <param name="statusCode">One of the team service's codes.</param>
/// <param name="data">Details as JSON.</param>
public sealed record ReceiveError(string message, int statusCode, string data);

/// <summary>A member who has entered the chat.</summary>
public sealed record ReceiveConnected(long uid, string name);
