/*
 * Checks how an atlas shares pages among pictures that come and go, and which pages it gives up.
 * Reserve notes the texture of each place in a set, so the set's size tells how many textures were
 * ever used, also those given up since. Leave frees a place, and Tidy then lets the atlas clear
 * up. xUnit builds a new instance for each test, so no test sees another's atlas.
 */
using Velmorra.Engine.Graphics;
using Xunit;

namespace Velmorra.Tests.Graphics;

public sealed class AtlasTests
{
    const int Visits = 40;

    readonly Atlas atlas = new(512, atOnce: 1);
    readonly HashSet<TexturePage> pages = [];

    AtlasPlace Reserve(int width, int height)
    {
        var place = atlas.Reserve(width, height);
        pages.Add(place.Page.Texture);
        return place;
    }

    /// <summary>Shows six pictures, as a scene does, and drops them again for the next scene.</summary>
    void Visit(int size)
    {
        AtlasPlace[] shown = [.. Enumerable.Range(0, 6).Select(i => Reserve(size + 10 * i, size))];
        foreach (var place in shown) place.Leave();
        atlas.Tidy();
    }

    [Fact]
    public void PicturesMoveIntoTheRoomThatOthersHaveLeft()
    {
        // These are 240 places in 40 visits, yet one texture must do for them, so freed room has
        // to be used again.
        for (int i = 0; i < Visits; i++) Visit(90);
        Assert.Single(pages);
    }

    [Fact]
    public void PicturesThatComeAndGoNeverOverlap()
    {
        var chance = new Random(5);
        var shown = new List<AtlasPlace>();
        for (int i = 0; i < 600; i++)
        {
            if (shown.Count > 25)
            {
                int leaves = chance.Next(shown.Count);
                shown[leaves].Leave();
                shown.RemoveAt(leaves);
            }
            var next = Reserve(chance.Next(1, 150), chance.Next(1, 150));
            Assert.InRange(next.X, 1, next.Page.Texture.Width - next.Width - 1);
            Assert.InRange(next.Y, 1, next.Page.Texture.Height - next.Height - 1);
            // Two free pixels must lie between neighbours: beside a picture at X 1 that is 10
            // wide, the next may start at 13 but not at 12.
            Assert.DoesNotContain(shown, old => old.Page == next.Page && old.X <= next.X + next.Width + 1 && next.X <= old.X + old.Width + 1
                && old.Y <= next.Y + next.Height + 1 && next.Y <= old.Y + old.Height + 1);
            shown.Add(next);
        }
    }

    [Fact]
    public void APageIsNotGivenUpForHolesThatAreTooSmall()
    {
        AtlasPlace[] kept = [.. Enumerable.Range(0, 400).Select(_ => Reserve(48, 48))];
        // Each third place becomes a hole of 48 by 48, too small for the visits' pictures, which
        // are at least 120 by 120.
        for (int i = 0; i < kept.Length; i += 3) kept[i].Leave();
        int before = pages.Count;
        for (int i = 0; i < Visits; i++) Visit(120);
        Assert.InRange(pages.Count - before, 1, 3);
    }

    [Fact]
    public void AFirstPageFullOfHolesIsPackedAnew()
    {
        AtlasPlace[] crowd = [.. Enumerable.Range(0, 64).Select(_ => Reserve(60, 60))];
        for (int i = 0; i < crowd.Length; i += 2) crowd[i].Leave();
        var large = Reserve(220, 220);
        for (int i = 0; i < 4; i++) atlas.Tidy();
        // The even places have left, so crowd[1] is one that stayed.
        Assert.Equal((true, false), (crowd[1].Page.IsGivenUp, large.Page.IsGivenUp));
    }

    [Fact]
    public void WhatLiesOnAPageThatNoSceneNeedsAnyMoreMovesAway()
    {
        AtlasPlace[] crowd = [.. Enumerable.Range(0, 8).Select(_ => Reserve(220, 220))];
        // Only the first and the last stay. The result differs for them, so they must lie on
        // different pages.
        foreach (var place in crowd[1..^1]) place.Leave();
        for (int i = 0; i < 10; i++) Visit(60);
        Assert.Equal((false, true), (crowd[0].Page.IsGivenUp, crowd[^1].Page.IsGivenUp));
    }
}
