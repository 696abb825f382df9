/*
 * Turns each analytics call into one line of text, in the order the calls come, so that a test can
 * compare a whole sequence. Gains begin with a plus, uses with a minus, and brackets stand around
 * what a transaction contains. The words are fixed whatever the count, so StarConsumed(1) gives
 * "-1 stars".
 */
using Velmorra.Data;

namespace Velmorra.Tests.Data.User;

/// <summary>Writes down what analytics are told.</summary>
sealed class TestReports : IPlayerReports
{
    /// <summary>
    /// Without a setter the list stays the same object, but a test can still empty it.
    /// </summary>
    public List<string> Lines { get; } = [];

    public void StartTransaction() => Lines.Add("(");
    public void EndTransaction() => Lines.Add(")");
    public void CoinEarned(int count, EarnedBy earnedBy, string at, string atDetail) => Lines.Add($"+{count} coins {earnedBy} {at}/{atDetail}");
    public void CoinConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) => Lines.Add($"-{count} coins {consumeBy} {at}/{atDetail}");
    public void LifeEarned(int count, EarnedBy earnedBy, string at, string atDetail) => Lines.Add($"+{count} lives {earnedBy} {at}/{atDetail}");
    public void LifeConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) => Lines.Add($"-{count} lives {consumeBy} {at}/{atDetail}");
    public void StarEarned(int count) => Lines.Add($"+{count} stars");
    public void StarConsumed(int count) => Lines.Add($"-{count} stars");
    public void ItemEarned(ItemType item, EarnedBy earnedBy, int count, string at, string atDetail) => Lines.Add($"+{count} {item} {earnedBy} {at}/{atDetail}");
    public void Milestone(string name) => Lines.Add(name);
}
