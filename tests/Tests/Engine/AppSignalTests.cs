/*
 * Checks the order in which app signals reach their handlers, and the thread that carries on the
 * async work they begin.
 */
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Engine;

public class AppSignalTests : GameTest
{
    readonly List<string> log = [];

    [Fact]
    public void ClosingTheWindowLeavesTheGameAsAPauseDoesAndThenQuits()
    {
        AppSignals.Focus += focus => log.Add($"focus {focus}");
        // This handler comes before the logging one, so "pause True" in the log shows that its
        // error stops neither later handlers nor the quit.
        AppSignals.Pause += _ => throw new InvalidOperationException("on purpose");
        AppSignals.Pause += pause => log.Add($"pause {pause}");
        AppSignals.Quit += () => log.Add("quit");

        AppSignals.CloseWindow();

        Assert.Equal(["focus False", "pause True", "quit"], log);
    }

    [Fact]
    public void WhatASignalBeginsGoesOnInTheGamesThread()
    {
        AppSignals.Pause += _ => Save().Forget();
        AppSignals.SetPaused(true);
        AppSignals.SetPaused(false);
        // Both signals, pause and resume, begin a save, hence two lines.
        GameLoop.Step();
        Assert.Equal(Enumerable.Repeat($"{Environment.CurrentManagedThreadId}", 2), log);

        async Task Save()
        {
            await Async.NextFrame();
            log.Add($"{Environment.CurrentManagedThreadId}");
        }
    }
}
