using System.Globalization;
using System.Text.RegularExpressions;

namespace Velmorra.Data;

/// <summary>
/// What it costs to continue a lost level, and which help the player gets. The first row is for the first time that the player pays in a
/// level, the second row for the second time, and so on. The last row is also for all later times.
/// </summary>
[GenerateSpecDataJsonConverter]
public sealed partial class SpecContinueInfo
{
    public readonly record struct RewardPreBoosterInfo(ItemType itemType, int count);

    public int id;
    public int price;

    /// <summary>Boosters given along, as "item|count" pairs of one digit each: "4|1,6|2".</summary>
    public string? pre_booster_list;
    public int extra_move;

    RewardPreBoosterInfo[]? preBoosters;

    /// <summary>In coins, with the surcharge of a running shop test.</summary>
    public int Price => price + SpecNeeds.Tests.CoinSurcharge;

    public RewardPreBoosterInfo[] PreBoosters => preBoosters ??= ReadPreBoosters();

    RewardPreBoosterInfo[] ReadPreBoosters() => pre_booster_list == null || SpecNeeds.Tests.WithholdsContinueBoosters
        ? []
        : [.. Pair().Matches(pre_booster_list).Select(pair => new RewardPreBoosterInfo((ItemType)Digit(pair, 1), Digit(pair, 2)))];

    static int Digit(Match pair, int group) => int.Parse(pair.Groups[group].ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex("([0-9])\\|([0-9])")]
    private static partial Regex Pair();
}
