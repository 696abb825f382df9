using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Chat.Feature;

/// <summary>Writes the frames that the game sends to the chat's server, and reads those that it gets.</summary>
public static class ChatConvert
{
    static readonly EnumAction[] actions = Enum.GetValues<EnumAction>();

    public static string MessageToActionParam(string app_id, EnumAction action, long uid, JsonObject? dictParams = null)
    {
        var frame = new JsonObject { ["action"] = NameOf(action), ["app_id"] = app_id, ["uid"] = uid };
        foreach (var (name, value) in dictParams ?? []) frame[name] = value?.DeepClone();
        return Json.Write(frame);
    }

    /// <param name="app_id">The game's id at the chat's server.</param>
    /// <param name="channel_id">The team's id.</param>
    /// <param name="uid">The player's id.</param>
    /// <param name="name">The player's name.</param>
    /// <param name="type">What the message is about.</param>
    /// <param name="message">The text. Can be empty if this type of message needs no text.</param>
    /// <param name="extra_param">A record with the other details of this type of message.</param>
    public static string MessageToJsonParam<T>(
        string app_id, string channel_id, long uid, string name, ChatMessageType type, string message, T extra_param) =>
        Json.Write(new JsonObject
        {
            ["action"] = NameOf(EnumAction.BROADCAST), ["message_type"] = (int)type, ["app_id"] = app_id,
            ["channel_id"] = channel_id, ["uid"] = uid, ["name"] = name,
            ["message"] = message, ["extra_param"] = Json.ToTree(extra_param, Json.OwnFirst),
        });

    public static EnumAction ParseReceiveType(JsonObject frame)
    {
        string? name = frame["action"]?.ToString();
        return Array.Find(actions, action => string.Equals(action.ToString(), name, StringComparison.OrdinalIgnoreCase));
    }

    public static ReceiveMessage ParseReceivedMessage(JsonObject row) => new(
        (long?)row["timestamp"] ?? 0, (long?)row["uid"] ?? 0, (string?)row["name"] ?? "", (int?)row["message_type"] ?? -1, (string?)row["message"] ?? "",
        TextOf(row, "extra_param"));

    public static ReceiveHistory ParseReceivedHistory(JsonObject page) =>
        new((bool?)page["isLastPage"] ?? true, (long?)page["lastItemTime"] ?? -1, ParseItems(page["items"]));

    /// <summary>Reads a list of messages. Leaves out messages that can't be read.</summary>
    public static List<ReceiveMessage> ParseItems(JsonNode? items)
    {
        var messages = new List<ReceiveMessage>();
        foreach (var item in (items as JsonArray)?.OfType<JsonObject>() ?? [])
        {
            try { messages.Add(ParseReceivedMessage(item)); }
            catch (Exception error) when (IsUnreadable(error)) { Log.Warning($"A message of the chat can't be read: {error.Message}"); }
        }
        return messages;
    }

    public static ReceiveError ParseReceiveError(JsonObject frame) =>
        new((string?)frame["message"] ?? "", (int?)frame["statusCode"] ?? 0, TextOf(frame, "data"));

    public static ReceiveConnected ParseReceiveConnected(JsonObject frame) => new((long?)frame["uid"] ?? 0, (string?)frame["name"] ?? "");

    public static bool IsUnreadable(Exception error) => error is JsonException or InvalidOperationException or FormatException;

    static string TextOf(JsonObject frame, string name) => frame.TryGetPropertyValue(name, out var value) ? Json.Write(value) : "{}";

    static string NameOf(EnumAction action) => action.ToString().ToLowerInvariant();
}
