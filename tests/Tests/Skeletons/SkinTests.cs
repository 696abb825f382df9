/*
 * Checks which picture each part shows as skins are worn, mixed and emptied, and when an animation
 * changes it. The tests alter the skin or play an animation, then compare Shown, a string with one
 * letter for each picture drawn. Since Shown steps the game itself, time passes with each call.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Xunit;

namespace Velmorra.Tests.Skeletons;

public class SkinTests : GameTest
{
    const string Room = """
        {
          "parts": { "Wall": { "show": "R" }, "Sofa": {}, "Lamp": {} },
          "skins": { "Old": { "Sofa": "G", "Lamp": "B" }, "New": { "Sofa": "Y" } },
          "animations": { "Swap": { "Wall": { "show": [[0.05, "P"]] } } }
        }
        """;

    readonly SkeletonData data = SkeletonData.Parse("Room", Room);
    readonly Skeleton skeleton;

    public SkinTests() => skeleton = Enter(new Skeleton { Data = data });

    /// <summary>The pictures drawn in this frame, from the back.</summary>
    string Shown()
    {
        // The first step brings the pictures into use, the second draws them once they are ready.
        // Together they take 0.01 seconds, well before the key at 0.05 in Swap.
        GameLoop.Step(0.005f);
        Sprites.WaitUntilReady();
        GameLoop.Step(0.005f);
        var corners = Picture.List.Vertices.Take(Picture.List.VertexCount).Chunk(4).Select(quad => quad[0].Uv);
        // A picture is recognised by the texture position of its first corner. Single throws if no
        // letter fits, or more than one.
        return string.Concat(corners.Select(uv =>
            "RGBYPO".Single(name => Sprites.Get($"{name}")!.Uv is var at && uv == new System.Numerics.Vector2(at.Left, at.Bottom))));
    }

    [Fact]
    public void SkinsArePutTogetherAndTakenApartWhileWorn()
    {
        var worn = new SkeletonSkin("worn");
        skeleton.Skin = worn;
        Assert.Equal("R", Shown());
        worn.Add(data.FindSkin("Old")!);
        Assert.Equal("RGB", Shown());
        worn.Add(data.FindSkin("New")!);
        Assert.Equal("RYB", Shown());
        worn.Remove(data.FindSkin("New")!);
        // Removing New empties the sofa. The G of Old, which New had replaced, doesn't come back.
        Assert.Equal("RB", Shown());
        worn.Clear();
        Assert.Equal("R", Shown());
    }

    [Fact]
    public void EmptyingAWornSkinLeavesTheDataWhole()
    {
        skeleton.Wear("Old");
        // This empties what the skeleton wears, and the skin in the data must survive it, or
        // wearing Old again would show nothing.
        skeleton.Skin!.Clear();
        Assert.Equal("R", Shown());
        skeleton.Wear("Old");
        Assert.Equal("RGB", Shown());
    }

    [Fact]
    public void AnAnimationChangesAPictureFromItsKeyOn()
    {
        skeleton.Play(0, "Swap");
        Assert.Equal("R", Shown());
        GameLoop.Step(0.05f);
        Assert.Equal("P", Shown());
    }
}
