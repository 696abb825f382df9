namespace Module_3Match;

/// <summary>Which two pieces make which combination.</summary>
public sealed partial class MatchAssistant
{
    static readonly Dictionary<BlockPair, Func<Mix>> MixData = new()
    {
        [Pair("N", "S4")] = () => new Mix_5x1Normal(),
        [Pair("S1", "S1")] = () => new Mix_4x14x1(),
        [Pair("S1", "S4")] = () => new Mix_5x1Other(),
        [Pair("S2", "S4")] = () => new Mix_5x1Other(),
        [Pair("S3", "S4")] = () => new Mix_5x1Other(),
        [Pair("S4", "S4")] = () => new Mix_5x15x1(),
        [Pair("S3", "S3")] = () => new Mix_3x33x3(),
        [Pair("S3", "S1")] = () => new Mix_3x34x1(),
        [Pair("S2", "S2")] = () => new Mix_2x22x2(),
        [Pair("S2", "S1")] = () => new Mix_2x2Other(),
        [Pair("S2", "S3")] = () => new Mix_2x2Other(),
    };

    static BlockPair Pair(string a, string b) => new(new(a), new(b));

    /// <summary>
    /// The combination that two blocks make; null if they make none. An entry of the table that names parameters takes precedence
    /// over one that doesn't.
    /// </summary>
    public static Mix? GetMixType(BlockObject? a, BlockObject? b)
    {
        if (a?.info is not { } first || b?.info is not { } second) return null;
        // Without a special piece there is no combination. Answered first, as the hints ask this for every pair of neighbours.
        if (first.BlockID[0] != 'S' && second.BlockID[0] != 'S') return null;
        return MixData.TryGetValue(new(new(first), new(second)), out var make) || MixData.TryGetValue(Pair(first.BlockID, second.BlockID), out make)
            ? make() : null;
    }
}
