using Velmorra.Engine.Storage;
using Velmorra.Platform;
using Xunit;

namespace Velmorra.Tests.Platform;

/// <summary>The game runs only once on a device: two games of one player would overwrite each other's progress.</summary>
public sealed class OnlyGameTests : GameTest
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    /// <summary>If another user has started the game before, its lock file may be read-only.</summary>
    [Theory]
    [InlineData(FileAttributes.Normal)]
    [InlineData(FileAttributes.ReadOnly)]
    public async Task ASecondStartCallsTheFirstWindow(FileAttributes left)
    {
        string held = Path.Combine(AppFolders.Writable, "game.lock");
        File.WriteAllText(held, "");
        File.SetAttributes(held, left);
        using var first = OnlyGame.Take(AppFolders.Writable);
        Assert.False(first!.TakeCall());
        var second = StartAgain();
        Assert.True(SpinWait.SpinUntil(first.TakeCall, patience));
        Assert.Null(await second.WaitAsync(patience));
        Assert.False(first.TakeCall());
        File.SetAttributes(held, FileAttributes.Normal);
    }

    /// <summary>Who closes the window and starts again at once gets a new one.</summary>
    [Fact]
    public async Task AGameThatIsEndingIsWaitedFor()
    {
        var first = OnlyGame.Take(AppFolders.Writable);
        var second = StartAgain();
        await Task.Delay(300);
        Assert.False(second.IsCompleted);
        first!.Dispose();
        using var next = await second.WaitAsync(patience);
        Assert.NotNull(next);
    }

    static Task<OnlyGame?> StartAgain()
    {
        string folder = AppFolders.Writable;
        return Task.Run(() => OnlyGame.Take(folder));
    }
}
