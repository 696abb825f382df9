using System.Text.Json;

namespace Velmorra.Server.Requests;

/// <summary>Which function answers which path.</summary>
public sealed class Routes
{
    readonly Dictionary<string, Route> routes = [];

    /// <summary>A path for players who are logged in.</summary>
    public void Add<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer));

    /// <summary>A path for players who send the signed token that "auth" has given them.</summary>
    public void AddSigned<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { IsSigned = true });

    /// <summary>A path that is open to everybody.</summary>
    public void AddOpen<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { NeedsLogin = false });

    /// <summary>
    /// A path that is open to everybody, and answered from what ships with the program, without waiting for the database.
    /// </summary>
    public void AddShipped<TPacket>(string path, Func<TPacket, Call, object> answer) =>
        Add(path, Route.Of(answer) with { NeedsLogin = false, NeedsDatabase = false });

    /// <summary>A path for players, whose reply comes without the usual code and message. A refusal becomes an HTTP error.</summary>
    public void AddBare<TPacket>(string path, Func<TPacket, Call, object> answer) => Add(path, Route.Of(answer) with { IsBare = true });

    /// <summary>A path for reports from anybody, which are kept in no file. Its reply comes without the usual code and message.</summary>
    public void AddNote(string path, Func<JsonElement, object> answer) =>
        Add(path, new(packet => _ => answer(packet)) { NeedsLogin = false, IsBare = true, NeedsDatabase = false });

    internal Route? Find(string path) => routes.GetValueOrDefault(path);

    void Add(string path, Route route) => routes.Add(path, route);

    /// <param name="Read">Reads the packet, and returns the function that answers it: so packets are read outside of transactions.</param>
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
