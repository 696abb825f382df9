using System.Text.Json;

namespace Velmorra.Server.Requests;

/// <summary>Maps the paths of requests to the functions that answer them.</summary>
public sealed class Routes
{
    readonly Dictionary<string, Route> routes = [];

    /// <summary>Adds a path for players who are logged in.</summary>
    public void Add<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer));

    /// <summary>Adds a path for players with the signed token that "auth" has given them.</summary>
    public void AddSigned<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { IsSigned = true });

    /// <summary>Adds a path that is open to everybody.</summary>
    public void AddOpen<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { NeedsLogin = false });

    /// <summary>
    /// Adds a path that is open to everybody. Its answers come from files that ship with the program, so they needn't wait for the
    /// database.
    /// </summary>
    public void AddShipped<TPacket>(string path, Func<TPacket, Call, object> answer) =>
        Add(path, Route.Of(answer) with { NeedsLogin = false, NeedsDatabase = false });

    /// <summary>Adds a path for players, whose reply lacks the usual code and message. A refusal becomes an HTTP error.</summary>
    public void AddBare<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { IsBare = true });

    /// <summary>
    /// Adds a path for reports from anybody, which aren't stored in the database. The reply lacks the usual code and message.
    /// </summary>
    public void AddNote(string path, Func<JsonElement, object> answer) =>
        Add(path, new(packet => _ => answer(packet)) { NeedsLogin = false, IsBare = true, NeedsDatabase = false });

    internal Route? Find(string path) => routes.GetValueOrDefault(path);

    void Add(string path, Route route) => routes.Add(path, route);

    /// <param name="Read">
    /// Reads a packet, and returns the function that answers it. So packets are read before the transaction begins.
    /// </param>
    internal sealed record Route(Func<JsonElement, Func<Call, object>> Read)
    {
        public bool NeedsLogin { get; init; } = true;
        public bool IsSigned { get; init; }
        public bool IsBare { get; init; }
        public bool NeedsDatabase { get; init; } = true;

        public static Route Of<TPacket>(Func<TPacket, Call, object> answer) => new(content =>
        {
            var packet = Packets.Read<TPacket>(content);
            return call => answer(packet, call);
        });
    }
}
