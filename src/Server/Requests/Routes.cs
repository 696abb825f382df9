using System.Text.Json;

namespace Velmorra.Server.Requests;

/// <summary>Which function answers which path.</summary>
public sealed class Routes
{
    readonly Dictionary<string, Route> routes = [];

    /// <summary>A path for players who are logged in.</summary>
    public void Add<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer));

    /// <summary>For players whom the signed word of "auth" names.</summary>
    public void AddSigned<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { IsSigned = true });

    /// <summary>A path that is open to everybody.</summary>
    public void AddOpen<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { NeedsLogin = false });

    /// <summary>For everybody. The answer ships with the program: nobody waits for the server's file.</summary>
    public void AddShipped<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { NeedsLogin = false, IsKept = false });

    /// <summary>For callers who read the bare reply and, of a refusal, the HTTP status.</summary>
    public void AddBare<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { IsBare = true });

    /// <summary>For what is said once, by anybody, and kept in no file.</summary>
    public void AddNote(string path, Func<JsonElement, object> answer) =>
        Add(path, new(packet => _ => answer(packet)) { NeedsLogin = false, IsBare = true, IsKept = false });

    internal Route? Find(string path) => routes.GetValueOrDefault(path);

    void Add(string path, Route route) => routes.Add(path, route);

    /// <param name="Read">Makes the answer from the packet, before the server's file is needed.</param>
    internal sealed record Route(Func<JsonElement, Func<Call, object>> Read)
    {
        public bool NeedsLogin { get; init; } = true;
        public bool IsSigned { get; init; }
        public bool IsBare { get; init; }
        public bool IsKept { get; init; } = true;

        public static Route Of<TPacket>(Func<TPacket, Call, object> answer) => new(content =>
        {
            var packet = Packets.Read<TPacket>(content);
            return call => answer(packet, call);
        });
    }
}
