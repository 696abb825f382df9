/*
 * Checks how collected pieces are reported to those who registered for a key such as "NR". A
 * collector added with a priority receives a piece at once and alone, whereas pieces that come
 * with a CrushInfo are held back and reach the listeners of AddEvent in a later frame, with a
 * delay for each icon.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class CollectTests : BoardTest
{
    [Fact]
    public void OnlyTheFirstCollectorInLineReceives()
    {
        Play(["RG"]);
        var bus = Level.CollectAssistant!;
        var order = new List<int>();
        foreach (int priority in new[] { 5, 3, 4, 2, 6 })
        {
            void Take(CollectInfo info)
            {
                order.Add(priority);
                bus.RemoveCollector("NR", Take);
            }
            bus.AddCollector("NR", priority, Take);
        }
        // Each collector removes itself while it receives, so five calls serve all five and the
        // last two find none and must do nothing. The expected order isn't a plain sort: 6, which
        // was added last, comes right after 2.
        for (int i = 0; i < 7; i++) bus.Collect("NR", new(Piece(0, 0)));
        Assert.Equal([2, 6, 3, 4, 5], order);
    }

    [Theory]
    [InlineData(false, "NR 0, NR 0.07, NG 0, NR 0.14")]
    [InlineData(true, "NR 0, NR 0, NG 0, NR 0")]
    public void IconsOfOneKeyLeaveOneAfterAnother(bool specialCrush, string delays)
    {
        Play(["RGB"]);
        var heard = new List<string>();
        void Hear(string key) => Level.CollectAssistant!.AddEvent(key, info => heard.Add(FormattableString.Invariant($"{key} {info.delay:0.##}")));
        Hear("NR");
        Hear("NG");
        var hit = new CrushInfo(null, specialCrush: specialCrush);
        // Delays count per key: the three NR get 0, 0.07 and 0.14, while the NG between them
        // starts at 0 again. A special crush sends all of them at once.
        foreach (int x in new[] { 0, 0, 1, 0 }) Level.Collect(x == 0 ? "NR" : "NG", new(Piece(x, 0)), hit);
        Assert.Empty(heard);
        Frames(1);
        Assert.Equal(delays.Split(", ").Order(), heard.Order());
    }

    [Fact]
    public void WhatAReceiverCrushesIsDeliveredToo()
    {
        Play(["RG"]);
        var bus = Level.CollectAssistant!;
        int greens = 0;
        void Collect(int x) => bus.Collect(x == 0 ? "NR" : "NG", new(Piece(x, 0)), new CrushInfo(null));
        bus.AddEvent("NG", _ => greens++);
        // This listener collects a green while the waiting pieces are being handed out. One green
        // comes from the direct call and one from here, so 2 shows that the late one isn't lost.
        bus.AddEvent("NR", _ => Collect(1));
        Collect(1);
        Collect(0);
        Frames(3);
        Assert.Equal(2, greens);
    }
}
