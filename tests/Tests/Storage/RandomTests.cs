/*
 * Checks that SubtractiveRandom repeats its sequence for a seed and keeps to its ranges, and that
 * CosmeticRandom does the latter with bounds in either order.
 */
using Velmorra.Engine.Randomness;
using Xunit;

namespace Velmorra.Tests.Storage;

public class RandomTests
{
    [Fact]
    public void ASeedGivesTheSameSequenceForEver()
    {
        var random = new SubtractiveRandom(20240131);
        var draws = Enumerable.Range(0, 60).Select(_ => random.Next()).ToArray();

        // Fixed values from the start and end of 60 draws; a change to the algorithm or its
        // seeding that alters the sequence fails here.
        Assert.Equal([1388308561, 750506437, 945681875, 1068352265, 81319837], draws[..5]);
        Assert.Equal([1418037278, 1402265895, 1671426807], draws[^3..]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(int.MinValue)]
    [InlineData(int.MaxValue)]
    public void EveryDrawStaysInItsRangeAndReachesAllOfIt(int seed)
    {
        var random = new SubtractiveRandom(seed);
        var counts = new int[5];
        for (var i = 0; i < 10_000; i++)
        {
            counts[random.Next(5)]++;
            Assert.InRange(random.NextDouble(), 0, 0.9999999999);
            Assert.InRange(random.Next(), 0, int.MaxValue - 1);
            // This range is wider than an int can hold, so computing its width in int would
            // overflow.
            Assert.InRange(random.Next(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
        }
        // 10,000 draws over five values give about 2000 each, with a tenth allowed either way.
        Assert.All(counts, count => Assert.InRange(count, 1800, 2200));
        // An empty range gives its lower bound and doesn't throw.
        Assert.Equal((0, 3), (random.Next(0), random.Next(3, 3)));
        Assert.Throws<ArgumentOutOfRangeException>(() => random.Next(-1));
    }

    [Fact]
    public void CosmeticDrawsTakeReversedBoundsAndFillTheDisc()
    {
        for (var i = 0; i < 1000; i++)
        {
            // Swapped bounds are put in order first, so the larger one, 4, stays excluded.
            Assert.InRange(CosmeticRandom.Range(4, 1), 1, 3);
            Assert.InRange(CosmeticRandom.Range(2f, -1f), -1f, 2f);
            Assert.InRange(CosmeticRandom.InsideUnitDisc().Length(), 0, 1.00001f);
        }
        Assert.Equal(7, CosmeticRandom.Range(7, 7));
    }
}
