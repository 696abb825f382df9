using System.Text;
using System.Text.Json;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Repairs JSON that can't be read because letters are wrong or missing. At each damage it cuts out the smallest part that
/// lets the rest be read: a member of an object, or an entry of a list.
/// </summary>
static class TornJson
{
    const int MostCuts = 100, MostEnds = 100;

    /// <summary>
    /// A place where a cut may begin. Closing is the bracket that ends the list or object around this place. IsWithin tells
    /// whether the place is inside a member of the outermost object.
    /// </summary>
    readonly record struct Start(int At, char Closing, bool IsWithin = false);

    /// <summary>Returns the text without its damaged parts. Throws a <see cref="JsonException"/> if nothing in it can be read.</summary>
    /// <param name="leftOut">Gets the paths of the members that have lost a part.</param>
    public static string Mend(string text, List<string> leftOut)
    {
        byte[] content = Encoding.UTF8.GetBytes(text);
        for (int cuts = 0; cuts < MostCuts; cuts++)
        {
            int left = ReadOn(content, out var starts, out string member);
            if (left == 0) return Encoding.UTF8.GetString(content);
            byte[]? best = null;
            var (bestLeft, isWithin) = (left, false);
            foreach (var start in starts)
                foreach (int end in Ends(content, content.Length - left))
                {
                    byte[] tried = Cut(content, start.At, end);
                    // If several cuts let equally much be read, the one that leaves the longest text has lost least.
                    if (ReadOn(tried, out _, out _) is var after && (after < bestLeft || after == bestLeft && best != null && tried.Length > best.Length))
                        (best, bestLeft, isWithin) = (tried, after, start.IsWithin);
                }
            if (isWithin) leftOut.Add($"$.{member}");
            // If no cut helps, drops the damaged part and everything after it.
            content = best ?? (starts.Count > 0 ? [.. Trim(content.AsSpan(0, starts[0].At)), (byte)starts[0].Closing] : []);
        }
        throw new JsonException("Nothing can be read");
    }

    /// <summary>Reads up to the first damage. Returns how many bytes follow from there, or 0 if the text is intact.</summary>
    /// <param name="content">The text.</param>
    /// <param name="starts">The places where a cut that removes the damage may begin.</param>
    /// <param name="member">The member of the outermost object in which the damage lies.</param>
    static int ReadOn(byte[] content, out List<Start> starts, out string member)
    {
        (member, int ended) = ("", 0);
        var reader = new Utf8JsonReader(content);
        var open = new Stack<(bool IsList, int Part)>();
        try
        {
            while (reader.Read())
            {
                if (reader.TokenType is JsonTokenType.EndArray or JsonTokenType.EndObject)
                {
                    ended = open.Pop().Part;
                    continue;
                }
                if (open.TryPeek(out var around) && (around.IsList || reader.TokenType == JsonTokenType.PropertyName))
                {
                    open.Pop();
                    open.Push((around.IsList, (int)reader.TokenStartIndex));
                    if (open.Count == 1 && !around.IsList) member = reader.GetString()!;
                }
                if (reader.TokenType is JsonTokenType.StartArray or JsonTokenType.StartObject)
                    open.Push((reader.TokenType == JsonTokenType.StartArray, (int)reader.BytesConsumed));
            }
            starts = [];
            return 0;
        }
        catch (JsonException)
        {
            starts = open.Count == 0 && ended > 0 ? [new(ended, '}')] : Starts([.. open.Reverse()]);
            return Math.Max(1, content.Length - (int)reader.BytesConsumed);
        }
    }

    /// <summary>
    /// The places where a cut may begin, the outermost first. There are several, since the damage may begin earlier than the
    /// place where reading failed. None lies within an entry of a list, since an entry is kept whole or not at all.
    /// </summary>
    static List<Start> Starts(List<(bool IsList, int Part)> open)
    {
        var starts = new List<Start>();
        for (int depth = 0; depth < open.Count; depth++)
        {
            starts.Add(new(open[depth].Part, open[depth].IsList ? ']' : '}', depth > 0));
            if (open[depth].IsList) break;
        }
        return starts;
    }

    static IEnumerable<int> Ends(byte[] content, int from)
    {
        int found = 0;
        for (int i = from; i < content.Length && found < MostEnds; i++)
        {
            if (content[i] is not ((byte)',' or (byte)'}' or (byte)']')) continue;
            found++;
            yield return i;
        }
    }

    static byte[] Cut(byte[] content, int start, int end)
    {
        var before = content.AsSpan(0, start);
        var after = content.AsSpan(end);
        if (after[0] != ',') before = Trim(before);
        else if (before.Length > 0 && before[^1] is (byte)',' or (byte)'{' or (byte)'[') after = after[1..];
        return [.. before, .. after];
    }

    static Span<byte> Trim(Span<byte> text) => text.Length > 0 && text[^1] == ',' ? text[..^1] : text;
}
