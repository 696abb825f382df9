using System.Text.Json.Nodes;
using Velmorra.Engine.Storage;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Chat;

/// <summary>A frame from the game. The game enters the chat, asks for older messages, or sends a message.</summary>
sealed record ChatRequest(string action = "", int message_type = -1, string? message = "", long lastItemTime = 0, ChatRequest.Extra? extra_param = null)
{
    /// <summary>
    /// The message details that the server accepts from the game. The server fills in all other details itself, such as the sender.
    /// </summary>
    public sealed record Extra(long requestMessageKey = 0, int action_type = 0, int payment_id = 0);
}

/// <summary>The frames that the server sends to the games in the chat.</summary>
static class ChatFrames
{
    public static byte[] Received(ChatMessage message)
    {
        var frame = Item(message);
        frame.Insert(0, "action", "received");
        return Write(frame);
    }

    /// <param name="newestFirst">The latest messages. The game asks for older messages when the player scrolls up.</param>
    public static byte[] Entered(IEnumerable<ChatMessage> newestFirst) =>
        Write(new() { ["action"] = "enter", ["history"] = new JsonObject { ["items"] = Items(newestFirst) } });

    /// <param name="before">The time that the game has sent. The page contains older messages than that.</param>
    public static byte[] Page(List<ChatMessage> newestFirst, bool isLast, long before) => Write(new()
    {
        ["action"] = "history", ["isLastPage"] = isLast, ["lastItemTime"] = newestFirst.LastOrDefault()?.Time ?? before, ["items"] = Items(newestFirst),
    });

    public static byte[] Error(Refusal refusal) =>
        Write(new() { ["action"] = "error", ["statusCode"] = refusal.Code, ["message"] = refusal.Message, ["data"] = new JsonObject() });

    static JsonArray Items(IEnumerable<ChatMessage> messages) => [.. messages.Select(Item)];

    static JsonObject Item(ChatMessage message) => new()
    {
        ["timestamp"] = message.Time, ["uid"] = message.Uid, ["name"] = message.Name, ["message_type"] = (int)message.Type, ["message"] = message.Text,
        ["extra_param"] = JsonNode.Parse(message.Extra),
    };

    static byte[] Write(JsonObject frame) => Json.WriteBytes(frame);
}
