namespace Community.Guild.Data;

/// <summary>Whom a notice is about.</summary>
public sealed record ExtraParam(int memberID = 0, string memberName = "");

/// <summary>A request for lives.</summary>
public sealed record ReqExtraParam(long requestMessageKey = 0, int requestCount = 0, int receiveCount = 0, string? requestMessageId = null);

/// <summary>A life for somebody's request.</summary>
public sealed record SendExtraParam(long requestMessageKey = 0, int requester = 0, int receiveCount = 0);
