namespace Velmorra.Framework;

/// <summary>Only <see cref="NetVerified"/> means that the way to the server was tried and is open.</summary>
public enum NetReachabilityStatus { Offline = 0, PendingVerification = 1, Error = 2, Mismatch = 3, NetVerified = 4 }

public delegate void NetReachabilityCallback(NetReachabilityStatus status);
