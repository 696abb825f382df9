/*
 * Holds the job tables of four rooms against their skeletons and sounds. Names tie them together:
 * job 3 has the build animation LV03_01, the looks LV03_01, LV03_02 and so on, and spots such as
 * LV03_01_02. The constructor loads the tables, each theory runs once per room, and the helpers at
 * the end fetch the skeleton, the jobs and the bones. Where movement or the picture matters, the
 * skeleton first enters the running game.
 */
using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>What the table of jobs promises is there in the rooms.</summary>
public sealed class RoomContentTests : GameTest
{
    /// <summary>
    /// The least width of a spot that can be tapped, in the units of the skeleton's boxes.
    /// </summary>
    const float Broad = 90;

    public RoomContentTests() => SpecDataManager.Instance.LoadLocalSpecData();

    public static TheoryData<int> Episodes => [1, 2, 3, 4];

    [Theory, MemberData(nameof(Episodes))]
    public void EveryJobHasItsLooksAndItsBuild(int episode)
    {
        var room = Room(episode);
        using var file = JsonDocument.Parse(File.ReadAllText(Path.Combine(AppFolders.Assets, "skeletons", $"{room.Name}.json")),
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        var skins = file.RootElement.GetProperty("skins");
        foreach (var job in Jobs(episode))
        {
            string prop = $"LV0{job.prob_id}";
            // A missing animation counts as 0 seconds and so fails the range.
            Assert.InRange(room.FindAnimation($"{prop}_01")?.Seconds ?? 0, 1.2f, 2.5f);
            Assert.NotEqual("", SpecDataManager.Instance.GetLocalizeString($"PROB_NAME_{episode}_{job.prob_id}"));
            // A job with no variations still has one look. Each further look must fill the same
            // parts as the first.
            for (int look = 1; look <= Math.Max(1, job.prob_variation); look++)
                Assert.Equal((prop, Parts(skins, $"{prop}_01")), (prop, Parts(skins, $"{prop}_0{look}")));
            // With three looks, a fourth skin must not exist, as the table wouldn't count it.
            Assert.Null(room.FindSkin($"{prop}_0{Math.Max(1, job.prob_variation) + 1}"));
        }
    }

    [Theory, MemberData(nameof(Episodes))]
    public void WhatCanBeTappedAnswersInEveryLook(int episode)
    {
        var room = Enter(new Skeleton { Data = Room(episode) });
        foreach (var job in Jobs(episode))
        {
            foreach (string bone in Bones(job.touch).Concat(Bones(job.click)))
            {
                string spot = $"LV0{job.prob_id}_01_0{bone}";
                Assert.NotEqual((spot, ""), (spot, EpisodeJobManager.FindAnimation(room, spot, isSetAnim: true)));
                for (int look = 1; look <= job.prob_variation; look++)
                {
                    // The spot keeps its name in each look, but its boxes depend on the skin, so
                    // the skin is changed before they are measured.
                    room.Skin = room.Data!.FindSkin($"LV0{job.prob_id}_0{look}");
                    var corners = room.BoxesOf(spot).SelectMany(box => box).ToArray();
                    Assert.True(corners.Length > 0 && corners.Max(at => at.X) - corners.Min(at => at.X) >= Broad, $"{spot} in look {look} is too small");
                }
            }
            foreach (string bone in Bones(job.idle_anim))
                Assert.NotEqual("", EpisodeJobManager.FindAnimation(room, $"LV0{job.prob_id}_01_0{bone}", isSetAnim: false));
        }
    }

    /// <summary>
    /// The first four letters of a name ending in _dialog, such as LV03, must match a step of the
    /// interaction table. Repeats are dropped from the table alone, so a second such animation for
    /// one job fails.
    /// </summary>
    [Theory, MemberData(nameof(Episodes))]
    public void WhatHasSomethingToTellHasItsScene(int episode) => Assert.Equal(
        Room(episode).Animations.Select(animation => animation.Name).Where(name => name.EndsWith("_dialog", StringComparison.Ordinal))
            .Select(name => name[..4]).Order(),
        SpecDataManager.Instance.specData.interaction!.Where(row => row.group_id == episode).Select(row => $"LV0{row.step}").Distinct().Order());

    [Theory, MemberData(nameof(Episodes))]
    public void EveryBuildEndsAtRest(int episode)
    {
        var room = Enter(new Skeleton { Data = Room(episode) });
        foreach (var job in Jobs(episode).Where(job => job.prob_id > 0))
        {
            room.Skin = room.Data!.FindSkin($"LV0{job.prob_id}_01");
            var rest = Drawn();
            string build = $"LV0{job.prob_id}_01";
            room.Play(1, build);
            // One step goes 0.1 seconds past the end, so that the last pose is the one compared.
            GameLoop.Step(room.LengthOf(build) + 0.1f);
            Assert.True(rest.SequenceEqual(Drawn()), $"{build} of episode {episode} ends in another pose");
            // Track 1 is stopped so that this build can't change the next job's picture at rest.
            room.Stop(1);
        }
    }

    /// <summary>In a replay, each build ends the sound of the one before.</summary>
    [Theory, MemberData(nameof(Episodes))]
    public void NoTuneOfABuildIsCutOffWhenARoomIsReplayed(int episode)
    {
        const float Faint = 0.03f;
        var sounds = SoundBook.Read(Path.Combine(AppFolders.Assets, "sounds"));
        foreach (var job in Jobs(episode))
        {
            string own = $"ep{episode}_task_{job.prob_id}_complete";
            int end = SampleRate.Channels * SampleRate.Frames(Room(episode).FindAnimation($"LV0{job.prob_id}_01")!.Seconds);
            float[] moments = Loudness.PowerOfMoments(sounds.Make(sounds.Sounds.Contains(own) ? own : "ep#_task_#_complete"));
            // What sounds after the build must stay below 3% of the loudest moment. A sound
            // shorter than the build leaves nothing, which DefaultIfEmpty turns into 0.
            Assert.True(moments.Skip(end / Loudness.Hop).DefaultIfEmpty().Max() < Faint * moments.Max(), own);
        }
    }

    /// <summary>
    /// Pictures must be loaded and a small step made, so that the list holds the present pose. The
    /// vertices are copied to an array, so a later step can't change what was taken.
    /// </summary>
    static Vertex[] Drawn()
    {
        Sprites.WaitUntilReady();
        GameLoop.Step(0.01f);
        return [.. Picture.List.Vertices.Take(Picture.List.VertexCount)];
    }

    static SkeletonData Room(int episode) => SkeletonData.Get(EpisodeResourceLoader.FileOf(EpisodeResourceLoader.Address(episode)));

    static List<SpecEpisodeJobData> Jobs(int episode) => SpecDataManager.Instance.GetEpisodeJobSpecList(episode);

    /// <summary>
    /// Turns "1,0,2" into 1 and 2; null gives no bones.
    /// </summary>
    static IEnumerable<string> Bones(string? list) => (list ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Where(bone => bone != "0");

    /// <summary>The names of the parts that a skin fills.</summary>
    static string Parts(JsonElement skins, string name) =>
        skins.TryGetProperty(name, out var skin)
            ? string.Join(' ', skin.EnumerateObject().Select(part => part.Name).Order(StringComparer.Ordinal))
            : $"no skin {name}";
}
