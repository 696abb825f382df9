using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>Each step of a month's pass has one gift in each column. A record has it once.</summary>
sealed class PassSteps
{
    /// <summary>So the pass names what was left of a month, and the lives that come with each purchase: two devices may both have bought it.</summary>
    const string Left = "99", Purchase = "0";

    /// <summary>The parts of a gift come in one frame.</summary>
    readonly HashSet<string> taken = [];

    /// <summary>Hears of all that the record gets. Answers what it has had before.</summary>
    public string? Take(Books books, string reason, string step)
    {
        if (reason is not ("RewardByPass" or "PurchaseByPass") || step == Left || (reason, step) == ("PurchaseByPass", Purchase)) return null;
        string gift = $"{SpecNeeds.Calendar.PacificNow:yyyy-MM} {reason} {step}";
        taken.Add(gift);
        return books.Steps.Contains(gift) ? gift : null;
    }

    /// <summary>Whenever the record is saved.</summary>
    public void Book(ref Books books)
    {
        if (taken.Count > 0) books = books with { Steps = books.Steps.Union(taken) };
        taken.Clear();
    }
}
