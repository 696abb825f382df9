using Microsoft.AspNetCore.Http;
using Velmorra.Server.Chat;
using Velmorra.Server.Storage;

namespace Velmorra.Server.Requests;

/// <summary>A request that is being answered: who asks, the database, the clock and the open connections to the chats.</summary>
public sealed record Call(Database Data, TimeProvider Clock, ChatRooms Rooms)
{
    /// <summary>The uid of the player who asks; 0 on paths that need no login.</summary>
    public int Player { get; init; }

    public string? Token { get; init; }

    /// <summary>Whether the request comes from this machine, to a server that was started for this machine alone.</summary>
    public bool IsLocal { get; init; }

    /// <summary>The address at which the caller reached the server. It ends in "/".</summary>
    public string Address { get; init; } = "";

    /// <summary>The query values of the address, after the "?".</summary>
    public IQueryCollection Query { get; init; } = QueryCollection.Empty;

    /// <summary>Unix seconds.</summary>
    public long Now => Clock.GetUtcNow().ToUnixTimeSeconds();
}
