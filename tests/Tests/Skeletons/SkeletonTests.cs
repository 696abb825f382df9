/*
 * Checks how a skeleton plays animations on its tracks and what follows from the pose: bones,
 * boxes, events and followers. Nearly all tests share one small rig, made anew by the constructor
 * for each test, whose animations last 0.1 seconds, so that expected values can be worked out by
 * hand. They start animations, step the game by exact times and read the pose through ArmTurn and
 * RootX. Stepping by 0 applies a new pose without letting time pass.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Xunit;

namespace Velmorra.Tests.Skeletons;

public class SkeletonTests : GameTest
{
    /// <summary>
    /// At rest, Root is at x 10 and Arm at (10, 20), with Spot in the same place. Lift moves only
    /// Arm and Push only Root, while Both holds one value for each, so a test can tell which
    /// animation a bone follows.
    /// </summary>
    const string Arm = """
        {
          "parts": { "Root": { "at": [10, 0] }, "Arm": { "in": "Root", "at": [0, 20], "show": "R" }, "Spot": { "in": "Arm" } },
          "skins": { "Touch": { "Spot": { "box": [0, 0, 10, 10] } } },
          "animations": {
            "Lift": { "Arm": { "turn": [[0, 0], [0.1, 90]] } },
            "Push": { "Root": { "x": [[0, 0], [0.1, 100]] } },
            "Both": { "length": 0.1, "Arm": { "turn": [[0, 45]] }, "Root": { "x": [[0, 7]] } }
          }
        }
        """;

    readonly List<string> log = [];
    readonly Skeleton skeleton;
    readonly Bone root, arm;

    public SkeletonTests()
    {
        skeleton = Enter(new Skeleton { Data = SkeletonData.Parse("Arm", Arm) });
        (root, arm) = (skeleton.FindBone("Root")!, skeleton.FindBone("Arm")!);
    }

    /// <summary>
    /// The angle is taken from the direction of the bone's x axis in the world and rounded to whole
    /// degrees, so tests can compare it exactly.
    /// </summary>
    float ArmTurn => MathF.Round(MathF.Atan2(arm.World.M12, arm.World.M11) * 180 / MathF.PI);
    float RootX => root.World.Translation.X;

    /// <summary>
    /// A null entry, as returned for an unknown animation, makes the test fail right here.
    /// </summary>
    void Listen(TrackEntry? entry, string name)
    {
        entry!.Started += _ => log.Add($"{name} started");
        entry.Interrupted += _ => log.Add($"{name} interrupted");
        entry.Ended += _ => log.Add($"{name} ended");
        entry.Completed += _ => log.Add($"{name} complete");
    }

    [Fact]
    public void AHandOverTellsInItsOrderAndLeavesNoGap()
    {
        Listen(skeleton.Play(0, "Lift"), "1");
        Listen(skeleton.Queue(0, "Push"), "2");
        GameLoop.Step(0.08f);
        Assert.Empty(log);
        GameLoop.Step(0.07f);
        Assert.Equal(["1 complete", "1 interrupted", "2 started", "1 ended"], log);
        Assert.Equal(0, ArmTurn);
        // Of 0.15 seconds, Lift took 0.1. The 0.05 left over went to Push, which is half way: 10 +
        // 50 = 60.
        Assert.Equal(60, RootX, 0.01f);

        Listen(skeleton.Play(0, "Lift"), "3");
        // Play cuts in at once, without a step. Push had only run for half its length, so it is
        // interrupted and ended but never complete.
        Assert.Equal(["2 interrupted", "2 ended"], log[4..]);
    }

    [Fact]
    public void ALoopCompletesEachRoundAndHandsOverAtTheEndOfOne()
    {
        Listen(skeleton.Play(0, "Lift", loop: true), "1");
        // 0.25 seconds are two full rounds and a half. The queued Push has to wait for the end of
        // the third round at 0.3: at 0.29 Lift still plays, at 0.31 Push does.
        for (int i = 0; i < 5; i++) GameLoop.Step(0.05f);
        Assert.Equal(["1 complete", "1 complete"], log);
        skeleton.Queue(0, "Push");
        GameLoop.Step(0.04f);
        Assert.Equal("Lift", skeleton.Playing(0)!.Animation.Name);
        GameLoop.Step(0.02f);
        Assert.Equal("Push", skeleton.Playing(0)!.Animation.Name);
    }

    [Fact]
    public void HigherTracksWinAndGiveBackWhatTheyHeld()
    {
        skeleton.Play(100, "Both");
        skeleton.Play(3, "Lift");
        GameLoop.Step(0.1f);
        // Track 100 wins for both bones, with a turn of 45 and 10 + 7 = 17 for x, although Lift on
        // track 3 has reached 90.
        Assert.Equal((45, 17), (ArmTurn, RootX));
        skeleton.Play(100, "Push");
        // Push doesn't turn the arm, so Lift's 90 shows through at once. Its own x begins at 0,
        // which leaves Root at 10.
        GameLoop.Step(0);
        Assert.Equal((90, 10), (ArmTurn, RootX));
        skeleton.Stop(100);
        skeleton.Stop(3);
        Assert.Equal((0, 10), (ArmTurn, RootX));
    }

    [Fact]
    public void TheLastPoseStaysAndAWaitOfTheSameLengthEndsWithIt()
    {
        Listen(skeleton.Play(0, "Lift"), "1");
        var host = Enter(new SceneObject { Components = { new Host() } }).Get<Host>()!;
        host.Run(Steps());
        Frames(6);
        // The animation and the wait are equally long, and the animation must report first.
        Assert.Equal(["1 complete", "waited"], log);
        Frames(30);
        Assert.Equal(90, ArmTurn);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(skeleton.LengthOf("Lift"));
            log.Add("waited");
        }
    }

    sealed class Host : Component;

    [Fact]
    public void AnAnimationTakesOverSoftlyIfAsked()
    {
        var soft = Enter(new Skeleton { Data = skeleton.Data, ChangeSeconds = 0.2f });
        var bone = soft.FindBone("Root")!;
        soft.Play(0, "Push");
        GameLoop.Step(0.1f);
        // The first animation has nothing to blend from, so it counts in full: 10 + 100.
        Assert.Equal(110, bone.World.Translation.X, 0.01f);
        soft.Stop(0);
        GameLoop.Step(0.1f);
        // Half of the 0.2 seconds is over. On the way from 110 back to 10, the bone must have come
        // at least to the middle, 60, but not yet to its rest.
        Assert.InRange(bone.World.Translation.X, 20, 60);
        GameLoop.Step(0.1f);
        Assert.Equal(10, bone.World.Translation.X, 0.01f);
    }

    [Fact]
    public void ABoneTurnedByHandStaysUntilAnAnimationTurnsIt()
    {
        arm.Rotation = 30;
        skeleton.Play(0, "Push");
        GameLoop.Step(0.1f);
        Assert.Equal(30, ArmTurn);
        skeleton.Play(0, "Lift");
        GameLoop.Step(0.1f);
        // Push leaves the arm alone, as before, but the turn by hand is gone since Lift took over.
        // The arm goes back to its rest at 0, not to 30.
        skeleton.Play(0, "Push");
        Assert.Equal(0, ArmTurn);
    }

    [Fact]
    public void BoxesFollowThePoseAndTheMirror()
    {
        // Spot has no box until the skin Touch is worn. The box then goes from (10, 20) to (20,
        // 30), around (15, 25). Turned by 90 degrees about (10, 20), it covers x from 0 to 10 and
        // so (5, 25). The mirror negates x, which moves the corner at the bone to (-10, 20).
        Assert.False(skeleton.IsOn("Spot", new(15, 25)));
        skeleton.Wear("Touch");
        Assert.True(skeleton.IsOn("Spot", new(15, 25)));
        skeleton.Play(0, "Lift");
        GameLoop.Step(0.1f);
        Assert.False(skeleton.IsOn("Spot", new(15, 25)));
        Assert.True(skeleton.IsOn("Spot", new(5, 25)));
        skeleton.FlipX = true;
        Assert.True(skeleton.IsOn("Spot", new(-5, 25)));
        Assert.Contains(skeleton.BoxesOf("Spot").Single(), corner => Vector2.Distance(corner, new(-10, 20)) < 0.01f);
    }

    [Fact]
    public void AFollowerStaysOnItsBoneWhateverDataComesAndGoes()
    {
        var follower = Enter(new SceneObject { Components = { new BoneFollower(skeleton, "Arm", turns: true) } });
        skeleton.Play(0, "Both");
        Frames(2);
        Assert.Equal((17, 20, 45), (follower.X, follower.Y, MathF.Round(follower.Rotation)));
        skeleton.Data = null;
        GameLoop.Step();
        // Without data there is no bone to follow, so the follower keeps its last place. It finds
        // Arm by name again in the next data.
        Assert.Equal(17, follower.X);
        skeleton.Data = SkeletonData.Parse("Other", """{ "parts": { "Hat": {}, "Arm": { "at": [3, 4] } } }""");
        GameLoop.Step();
        Assert.Equal((3, 4), (follower.X, follower.Y));
    }

    [Fact]
    public void TimeStandsStillWhileTheSkeletonIsInactive()
    {
        skeleton.Play(0, "Push");
        GameLoop.Step(0.05f);
        skeleton.Active = false;
        Frames(10);
        skeleton.Active = true;
        GameLoop.Step(0);
        Assert.Equal(60, RootX, 0.01f);
    }

    [Fact]
    public void MissingNamesAreNothing()
    {
        skeleton.Play(0, "Lift");
        // An unknown name returns null and leaves what is playing alone, as the check of Lift
        // below shows.
        Assert.Null(skeleton.Play(0, "Missing"));
        Assert.Null(skeleton.Queue(0, "Missing"));
        Assert.Null(skeleton.FindBone("Missing"));
        Assert.Equal(0, skeleton.LengthOf("Missing"));
        skeleton.Wear("Missing");
        Assert.Equal("Lift", skeleton.Playing(0)!.Animation.Name);
        skeleton.Data = null;
        Assert.Null(skeleton.Play(0, "Lift"));
        GameLoop.Step();
    }
}
