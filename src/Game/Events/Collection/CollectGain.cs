using Velmorra.Data;

namespace Velmorra.Events;

/// <summary>
/// What a won level has brought to the collection: how many pieces, on which step they began, and which steps they completed.
/// </summary>
/// <param name="Ladder">All steps of the collection.</param>
/// <param name="Step">The number of the step that the player was on before, from 1.</param>
/// <param name="Before">How many pieces this step had before.</param>
sealed record CollectGain(List<SpecCollectData> Ladder, int Step, int Before, int Gained)
{
    public List<SpecCollectData> Passed { get; } = [];

    public SpecCollectData? StepAfter(int passed) => Ladder.ElementAtOrDefault(Step - 1 + passed);
}
