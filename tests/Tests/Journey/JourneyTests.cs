using Xunit;

namespace Velmorra.Tests.Journey;

public class JourneyTests : GameTest
{
    /// <summary>Through the first start, the lessons, levels and jobs, and once more after a restart.</summary>
    [Fact]
    public void TheFirstEveningHasNoHitch()
    {
        using var journey = new Journey(seed: 3, hasServer: false);
        journey.Play(sessions: 2, minutes: 2);
        Assert.Empty(journey.Faults);
    }
}
