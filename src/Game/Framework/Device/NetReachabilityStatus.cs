namespace Velmorra.Framework;

/// <summary>
/// Whether the game server can be reached. <see cref="NetVerified"/> means that the server has answered. <see cref="Mismatch"/> means that
/// something else answered, such as the login page of a public network.
/// </summary>
public enum NetReachabilityStatus { Offline = 0, PendingVerification = 1, Error = 2, Mismatch = 3, NetVerified = 4 }

public delegate void NetReachabilityCallback(NetReachabilityStatus status);
