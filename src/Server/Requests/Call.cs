using Microsoft.AspNetCore.Http;
using Velmorra.Server.Chat;
using Velmorra.Server.Storage;

namespace Velmorra.Server.Requests;

/// <summary>A request under way: who asks, the transaction that takes its writes, and where the teams listen.</summary>
public sealed record Call(Database Data, TimeProvider Clock, ChatRooms Rooms)
{
    /// <summary>Who the token says; 0 on paths that need no login.</summary>
    public int Player { get; init; }

    /// <summary>What the player has logged in with.</summary>
    public string? Token { get; init; }

    /// <summary>Whether the request comes from this very machine, whose own the server is.</summary>
    public bool IsLocal { get; init; }

    /// <summary>Where the caller reached the server; ends in "/".</summary>
    public string Address { get; init; } = "";

    /// <summary>What stands behind the path.</summary>
    public IQueryCollection Query { get; init; } = QueryCollection.Empty;

    /// <summary>Unix seconds.</summary>
    public long Now => Clock.GetUtcNow().ToUnixTimeSeconds();
}
