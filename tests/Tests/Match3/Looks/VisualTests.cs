/*
 * Tests sprite tinting, skeleton looping and timed removal on live objects: the first two take the
 * visual of a piece that Play puts on the board, the third enters a bare scene object and runs
 * frames.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>The components that visuals are built from.</summary>
public class VisualTests : BoardTest
{
    [Fact]
    public void ThePartsOfAVisualAreTintedByTheirNumberAndShownTogether()
    {
        Play(["R"]);
        var sprites = Piece(0, 0).resourceObject!.SpriteAssistant!;
        // The last part is changed so that part 0 can show that the others keep their alpha. This
        // needs a visual with at least two parts.
        int last = sprites.GetSpriteRendererLength - 1;
        sprites.SetColor(last, Color.Hex(0x336699));
        sprites.SetAlpla(last, 0.5f);
        // Setting the alpha afterwards must keep the colour set before it.
        Assert.Equal(Color.Hex(0x336699, 0.5f), sprites.GetColor(last));
        Assert.Equal((0.5f, 1), (sprites.GetAlpla(last), sprites.GetAlpla(0)));
        foreach (bool shown in new[] { false, true })
        {
            sprites.SetActive(shown);
            Assert.All(sprites.sr, part => Assert.Equal(shown, part.Visible));
        }
    }

    [Fact]
    public void ASkeletonGoesOnForEverOrOnce()
    {
        Play(["3"]);
        var sprites = Piece(0, 0).resourceObject!.SpriteAssistant!;
        sprites.SetSkeletonAnimation("Create");
        // A new animation loops by default; SetSkeletonLoop then changes the one already playing,
        // without replacing it.
        Assert.True(sprites.sk[0].Playing(0)!.IsLooping);
        sprites.SetSkeletonLoop(false);
        Assert.Equal(("Create", false), (sprites.sk[0].Playing(0)!.Animation.Name, sprites.sk[0].Playing(0)!.IsLooping));
    }

    /// <summary>
    /// Half a second runs out between the two checks, at 20 and 40 frames. Zero means that the
    /// object is never removed by its timer.
    /// </summary>
    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(0, true)]
    public void WhatDestroysItselfGoesAfterItsTime(float seconds, bool stays)
    {
        var thing = Enter(new SceneObject { Components = { new SelfDestruct { selfdestruct_in = seconds } } });
        Frames(20);
        Assert.False(thing.IsDestroyed);
        Frames(20);
        Assert.Equal(stays, !thing.IsDestroyed);
    }
}
