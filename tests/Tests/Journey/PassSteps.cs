using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>Checks the gifts of the monthly pass: each step has one in each column, and a record may get it only once.</summary>
sealed class PassSteps
{
    /// <summary>
    /// The step numbers that reports use for the unclaimed gifts of a past month, and for the lives that come with the pass. A
    /// record may get both twice, since two devices may each have bought the pass.
    /// </summary>
    const string Left = "99", Purchase = "0";

    /// <summary>Gifts taken since the record was last saved. The parts of one gift come in one frame.</summary>
    readonly HashSet<string> taken = [];

    /// <summary>
    /// Notes a gain that was reported, if it is a gift of the pass. Returns the gift if the record has had it before, or null.
    /// </summary>
    public string? Take(Books books, string reason, string step)
    {
        if (reason is not ("RewardByPass" or "PurchaseByPass") || step == Left || (reason, step) == ("PurchaseByPass", Purchase)) return null;
        string gift = $"{SpecNeeds.Calendar.PacificNow:yyyy-MM} {reason} {step}";
        taken.Add(gift);
        return books.Steps.Contains(gift) ? gift : null;
    }

    /// <summary>Called whenever the record is saved: adds the new gifts to its books.</summary>
    public void Book(ref Books books)
    {
        if (taken.Count > 0) books = books with { Steps = books.Steps.Union(taken) };
        taken.Clear();
    }
}
