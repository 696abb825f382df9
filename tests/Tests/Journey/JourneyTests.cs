using Xunit;

namespace Velmorra.Tests.Journey;

public class JourneyTests : GameTest
{
    /// <summary>The player goes through the first start, the lessons, levels and jobs, and plays on after a restart.</summary>
    [Fact]
    public void TheFirstEveningHasNoHitch()
    {
        using var journey = new Journey(seed: 3, hasServer: false);
        journey.Play(sessions: 2, minutes: 2);
        Assert.Empty(journey.Faults);
    }

    /// <summary>The player has a server and two devices. The second is a copy of the first, or both log in to one account.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void WhatAnUnluckyPlayerHasStaysTheirs(int seed)
    {
        using var journey = new Journey(seed, hasServer: true, firstLevel: 60) { IsUnlucky = true };
        journey.Play(sessions: 5, minutes: 0.7f);
        Assert.Empty(journey.Faults);
    }
}
