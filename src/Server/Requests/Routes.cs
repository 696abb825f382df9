using System.Text.Json;

namespace Velmorra.Server.Requests;

/// <summary>Which function answers which path.</summary>
public sealed class Routes
{
    sealed record Route(bool NeedsLogin, Func<JsonElement, Call, object> Answer);

    readonly Dictionary<string, Route> routes = [];

    /// <summary>For players who are logged in.</summary>
    public void Add<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, needsLogin: true, answer);

    /// <summary>For everybody.</summary>
    public void AddOpen<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, needsLogin: false, answer);

    internal bool NeedsLogin(string path) => Find(path).NeedsLogin;

    internal object Answer(string path, JsonElement packet, Call call) => Find(path).Answer(packet, call);

    void Add<TPacket>(string path, bool needsLogin, Func<TPacket, Call, object> answer) =>
        routes.Add(path, new(needsLogin, (packet, call) => answer(Packets.Read<TPacket>(packet), call)));

    Route Find(string path) => routes.GetValueOrDefault(path) ?? throw new Refusal(Refusal.Unknown, $"No such path: {path}");
}
