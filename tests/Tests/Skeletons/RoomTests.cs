/*
 * Checks the room files for what trying on and building props needs. Props reads the skins
 * straight from a room's JSON and groups them by prop, and both theories run over those groups for
 * each room listed. The build test also plays each prop's animation on a live skeleton and
 * compares its bones before and after.
 */
using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Skeletons;

/// <summary>What the game relies on in the files of the rooms that are renovated.</summary>
public class RoomTests : GameTest
{
    const string CleanUp = "LV00";

    public static TheoryData<string> Rooms => ["Ep01", "Ep02", "Ep03", "Ep04"];

    /// <summary>Else a look that is tried on leaves bits of the one before, or can't be tapped.</summary>
    [Theory]
    [MemberData(nameof(Rooms))]
    public void AllLooksOfAPropFillTheSameParts(string room) =>
        Assert.All(Props(room), looks => Assert.All(looks, look => Assert.Equal(looks.First().Parts, look.Parts)));

    /// <summary>Its last pose holds for good.</summary>
    [Theory]
    [MemberData(nameof(Rooms))]
    public void EveryBuildIsBriefAndEndsAtRest(string room)
    {
        var skeleton = Enter(new Skeleton(room));
        foreach (var looks in Props(room))
        {
            string build = $"{looks.Key}_01";
            // A skin names its parts as bone, slash and more, or as the bone alone, so the first
            // piece finds the bone.
            var bones = looks.First().Parts.Select(part => skeleton.FindBone(part.Split('/')[0])!).ToArray();
            // ToArray takes the poses now. A lazy query would be read after the build and compare
            // the end with itself.
            var rest = bones.Select(bone => bone.World).ToArray();
            Assert.InRange(skeleton.LengthOf(build), 1.2f, 2.5f);
            skeleton.Play(0, build);
            // This makes 2.6 seconds, just over the longest build allowed above.
            for (int i = 0; i < 26; i++) GameLoop.Step(0.1f);
            Assert.Equal(rest, bones.Select(bone => bone.World));
        }
    }

    static IEnumerable<IGrouping<string, (string Prop, string[] Parts)>> Props(string room)
    {
        using var file = JsonDocument.Parse(File.ReadAllText(Path.Combine(AppFolders.Assets, "skeletons", $"{room}.json")));
        // Cutting three characters leaves the prop: LV03_02 becomes LV03, whose build is LV03_01.
        // Parts are sorted, so their order in the file doesn't matter.
        return file.RootElement.GetProperty("skins").EnumerateObject()
            .Where(skin => skin.Name.StartsWith("LV", StringComparison.Ordinal))
            .Select(skin => (Prop: skin.Name[..^3], Parts: skin.Value.EnumerateObject().Select(part => part.Name).Order(StringComparer.Ordinal).ToArray()))
            .Where(look => look.Prop != CleanUp)
            .GroupBy(look => look.Prop)
            .ToArray();
    }
}
