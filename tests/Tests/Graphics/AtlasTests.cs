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

    /// <summary>A scene shows six pictures, and the next one others.</summary>
    void Visit(int size)
    {
        AtlasPlace[] shown = [.. Enumerable.Range(0, 6).Select(i => Reserve(size + 10 * i, size))];
        foreach (var place in shown) place.Leave();
        atlas.Tidy();
    }

    [Fact]
    public void PicturesMoveIntoTheRoomThatOthersHaveLeft()
    {
        for (int i = 0; i < Visits; i++) Visit(90);
        Assert.Single(pages);
    }

    [Fact]
    public void APageIsNotGivenUpForHolesThatAreTooSmall()
    {
        AtlasPlace[] kept = [.. Enumerable.Range(0, 400).Select(_ => Reserve(48, 48))];
        for (int i = 0; i < kept.Length; i += 3) kept[i].Leave();
        int before = pages.Count;
        for (int i = 0; i < Visits; i++) Visit(120);
        Assert.InRange(pages.Count - before, 1, 4);
    }

    [Fact]
    public void WhatLiesOnAPageThatNoSceneNeedsAnyMoreMovesAway()
    {
        AtlasPlace[] crowd = [.. Enumerable.Range(0, 8).Select(_ => Reserve(220, 220))];
        foreach (var place in crowd[1..^1]) place.Leave();
        for (int i = 0; i < 10; i++) Visit(60);
        Assert.Equal((false, true), (crowd[0].Page.IsGivenUp, crowd[^1].Page.IsGivenUp));
    }
}
