namespace Velmorra.Framework;

/// <summary>
/// Whether the game server can be reached. Only <see cref="NetVerified"/> means that it has answered; with <see cref="Mismatch"/> a
/// network answered that asks for a login first.
/// </summary>
public enum NetReachabilityStatus { Offline = 0, PendingVerification = 1, Error = 2, Mismatch = 3, NetVerified = 4 }

public delegate void NetReachabilityCallback(NetReachabilityStatus status);
