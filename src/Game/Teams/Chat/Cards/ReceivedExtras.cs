using System.Globalization;
using Velmorra.Engine.UI;

namespace Community.Guild.Data;

/// <summary>Whom a notice is about.</summary>
public sealed record ExtraParam(int memberID = 0, string memberName = "");

/// <summary>The term of a text that one of the computer's players says, and what is put into it. Texts of people have none.</summary>
public sealed record MateExtraParam(string? term = null, string name = "", int count = 0)
{
    /// <summary>The text in the player's language, if the game knows the term. Otherwise the text as it came.</summary>
    public string Translate(string text) => term == null || !Texts.Has(term) ? text
        : Texts.Get(term)
            .Replace("{Name}", name, StringComparison.Ordinal)
            .Replace("{Count}", count.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
}

/// <summary>A request for lives.</summary>
public sealed record ReqExtraParam(long requestMessageKey = 0, int requestCount = 0, int receiveCount = 0);

/// <summary>A life for somebody's request.</summary>
public sealed record SendExtraParam(long requestMessageKey = 0, int requester = 0, string requesterName = "", int requestCount = 0, int receiveCount = 0);
