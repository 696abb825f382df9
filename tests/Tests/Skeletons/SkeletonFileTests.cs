/*
 * Checks the skeleton files that the game ships and the reader that turns their text into data.
 * Some tests read the real files, to find errors and missing animations before a player does.
 * Others parse small texts written here, to pin down how shared animations are taken over and how
 * errors are told. PartsInView measures a figure by what is really drawn, which shows whether its
 * pictures were found.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Xunit;

namespace Velmorra.Tests.Skeletons;

public class SkeletonFileTests : GameTest
{
    [Fact]
    public void AllSkeletonsOfTheGameAreSound()
    {
        // There is nothing to assert: the test fails if reading throws, be it for the text or for
        // a picture that Sprites.Get is asked for.
        foreach (string name in SkeletonData.Names) SkeletonFile.Read(name, Sprites.Get);
    }

    /// <summary>If an animation is missing, the game goes on without it and reports no error.</summary>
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
        // A missing animation counts as 0 seconds, so it fails just like an empty one.
        foreach (string animation in animations.Split(' '))
            Assert.NotEqual(0, SkeletonData.Get(name).FindAnimation(animation)?.Seconds ?? 0);
    }

    [Fact]
    public async Task AFigureReadOnAWorkerShowsAllItsPictures()
    {
        // Counted before the figure is let go, as the measure for the one that is loaded
        // afterwards.
        int here = PartsInView(SkeletonData.Get("Vexa"));
        SkeletonData.LetGo("Vexa");
        var reading = SkeletonData.Load("Vexa");
        // The game's frames go on while the worker reads, so the await below finds the task
        // completed.
        PlayUntil(() => reading.IsCompleted);

        var figure = await reading;
        Assert.Same(figure, SkeletonData.Get("Vexa"));
        Assert.Equal(here, PartsInView(figure));
        // Without this, two figures that show nothing at all would pass as equal.
        Assert.NotEqual(0, here);
    }

    /// <summary>
    /// Counts vertices, not parts, which is enough to compare two figures. The figure is destroyed
    /// and a frame is stepped, so that it isn't counted again the next time.
    /// </summary>
    static int PartsInView(SkeletonData data)
    {
        var figure = Enter(new Skeleton { Data = data });
        Sprites.WaitUntilReady();
        GameLoop.Step();
        int count = Picture.List.VertexCount;
        figure.Destroy();
        GameLoop.Step();
        return count;
    }

    /// <summary>
    /// Each name needs an animation ending in _start and one ending in _idle. The spelling must
    /// match those names, and the space at the end of the first line keeps two of them apart.
    /// </summary>
    const string Expressions = "normal surprised sad angry smile absurd consider worry wink blank facepalm embarassed " +
        "shock content moved scared sus walk thinking annoyed confused flustered blushing panic";

    [Fact]
    public void AFigureWithoutArmsPlaysWhatIsWrittenForAllAndItsOwnFirst()
    {
        var snail = Enter(new Skeleton
        {
            Data = SkeletonData.Parse("Snail", """
                {
                  "plays": "expressions",
                  "parts": { "Head": { "at": [0, 100] }, "Eyes": { "in": "Head" }, "Mouth": { "in": "Head", "show": "Cast_MouthClosed" } },
                  "animations": { "panic_idle": { "Head": { "loop": 9, "x": [[0, 0], [9, 1]] } } }
                }
                """),
        });
        foreach (string expression in Expressions.Split(' '))
        {
            Assert.InRange(snail.LengthOf($"{expression}_start"), 0.3f, 0.6f);
            Assert.NotEqual(0, snail.LengthOf($"{expression}_idle"));
        }
        // The 9 seconds are the loop of the snail's own panic_idle, which goes before whatever the
        // shared file has under that name.
        Assert.Equal(9, snail.LengthOf("panic_idle"));

        snail.Play(0, "sad_start");
        // One second outlasts each start, as these take 0.6 at most. The head rests at 100, so the
        // pose that sad_start leaves behind must hold it 5 to 20 below that.
        GameLoop.Step(1);
        Assert.InRange(snail.FindBone("Head")!.World.Translation.Y, 80, 95);
    }

    /// <summary>
    /// Each row has one mistake and a piece of the message expected for it. A path leads to the
    /// place, with indices from 0: X/A[1]/x[0][1] is the second motion in the list of part A, and
    /// there the second value of the first key of x.
    /// </summary>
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
    [InlineData("""{ "parts": { "A": {} }, "plays": "nothing" }""", "plays: there is no file nothing.json")]
    [InlineData("""{ "parts": { "A": {} }, "animations": { "X": { "A": { "alpha": [[0, 0]] } } } }""", "nothing to show")]
    public void AnErrorTellsTheFileAndThePlace(string text, string told)
    {
        string message = Assert.Throws<InvalidDataException>(() => SkeletonData.Parse("Broken", text)).Message;
        Assert.StartsWith("Broken.json", message);
        Assert.Contains(told, message, StringComparison.OrdinalIgnoreCase);
    }
}
