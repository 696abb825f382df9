using Velmorra.Data;

namespace Velmorra.Events;

/// <summary>What a won level brought to the collection: from where, how many pieces, and the steps that were paid for them.</summary>
/// <param name="Ladder">All steps.</param>
/// <param name="Step">The one that the player was on, from 1.</param>
/// <param name="Before">The pieces that it had already.</param>
sealed record CollectGain(List<SpecCollectData> Ladder, int Step, int Before, int Gained)
{
    public List<SpecCollectData> Passed { get; } = [];

    public SpecCollectData? StepAfter(int passed) => Ladder.ElementAtOrDefault(Step - 1 + passed);
}
