using Velmorra.Engine.Skeletons;
using Xunit;

namespace Velmorra.Tests.Skeletons;

public class SkeletonFileTests : GameTest
{
    [Fact]
    public void AllSkeletonsOfTheGameAreSound()
    {
        foreach (string name in SkeletonData.Names) SkeletonData.Get(name);
    }

    /// <summary>The game plays on without a word when one is missing.</summary>
    [Theory]
    [InlineData("S1H", "Create Merge Idle")]
    [InlineData("S1V", "Create Merge Idle")]
    [InlineData("S2", "Create Merge Idle")]
    [InlineData("S3", "Create Merge Idle")]
    [InlineData("S4", "Create Merge Idle")]
    [InlineData("Vexa", "start Idle Cheer Plead Sad Think Talk Blink")]
    [InlineData("VexaSmall", "Start Idle Idle_5move_Start Idle_5move Success")]
    [InlineData("SkipDoors", "start")]
    public void ASkeletonHasTheAnimationsThatItIsAskedFor(string name, string animations)
    {
        foreach (string animation in animations.Split(' '))
            Assert.NotEqual(0, SkeletonData.Get(name).FindAnimation(animation)?.Seconds ?? 0);
    }

    [Theory]
    [InlineData("""{ "parts": { "A": {} }, """, "LineNumber")]
    [InlineData("""{ "parts": { "A": {}, "A": {} } }""", "A")]
    [InlineData("""{ "parts": { "A": { "in": "B" } } }""", "parts/A/in: there is no part B")]
    [InlineData("""{ "parts": { "A": { "in": "B" }, "B": { "in": "A" } } }""", "cannot hang in itself")]
    [InlineData("""{ "parts": { "A": { "shwo": "R" } } }""", "parts/A/shwo: unknown")]
    [InlineData("""{ "parts": { "A": { "show": "Nothing" } } }""", "parts/A/show: there is no picture Nothing")]
    [InlineData("""{ "parts": { "A": {} }, "skins": { "S": { "B": "R" } } }""", "skins/S/B: there is no such part")]
    [InlineData("""{ "parts": { "A": {} }, "animations": { "X": { "A": "Fly" } } }""", "animations/X/A: there is no motion Fly")]
    [InlineData("""{ "parts": { "A": {} }, "animations": { "X": { "A": ["Pop", { "x": [[0, "wide"]] }] } } }""", "animations/X/A[1]/x[0][1]: here should be a number")]
    [InlineData("""{ "parts": { "A": {} }, "animations": { "X": { "A": { "x": [[1, 0], [0, 0]] } } } }""", "in order of time")]
    [InlineData("""{ "parts": { "A": {} }, "animations": { "X": { "A": { "alpha": [[0, 0]] } } } }""", "nothing to show")]
    public void AnErrorTellsTheFileAndThePlace(string text, string told)
    {
        string message = Assert.Throws<InvalidDataException>(() => SkeletonData.Parse("Broken", text)).Message;
        Assert.StartsWith("Broken.json", message);
        Assert.Contains(told, message, StringComparison.OrdinalIgnoreCase);
    }
}
