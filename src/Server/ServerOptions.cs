using System.Net;
using Velmorra.Data;

namespace Velmorra.Server;

/// <summary>How a server is started. It asks nothing else of the program around it.</summary>
public sealed record ServerOptions
{
    /// <summary>Its file lies here.</summary>
    public required string Folder { get; init; }

    /// <summary>0 for any free one.</summary>
    public int Port { get; init; }

    /// <summary>Other machines reach it only where this says so.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>16 characters, shared with the game.</summary>
    public required string Password { get; init; }

    /// <summary>The shipped tables.</summary>
    public required string Assets { get; init; }

    /// <summary>What the game is told about builds; null for nothing.</summary>
    public ResponsePacket_GetBuildInfo? Build { get; init; }
}
