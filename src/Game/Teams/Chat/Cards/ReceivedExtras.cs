using System.Globalization;
using Velmorra.Engine.UI;

namespace Community.Guild.Data;

/// <summary>The member whom a notice is about.</summary>
public sealed record ExtraParam(int memberID = 0, string memberName = "");

/// <summary>
/// The details of a bot's text: its term, and the values that go into it. With them, the game translates the text. People's texts have no
/// term.
/// </summary>
public sealed record MateExtraParam(string? term = null, string name = "", int count = 0)
{
    /// <summary>The text in the player's language. If the game doesn't know the term, the original text.</summary>
    public string Translate(string text) => term == null || !Texts.Has(term) ? text
        : Texts.Get(term)
            .Replace("{Name}", name, StringComparison.Ordinal)
            .Replace("{Count}", count.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
}

/// <summary>The details of a request for lives.</summary>
public sealed record ReqExtraParam(long requestMessageKey = 0, int requestCount = 0, int receiveCount = 0);

/// <summary>A life that a member has sent for another member's request.</summary>
public sealed record SendExtraParam(long requestMessageKey = 0, int requester = 0, string requesterName = "", int requestCount = 0, int receiveCount = 0);
