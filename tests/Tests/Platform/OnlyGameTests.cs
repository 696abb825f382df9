using Velmorra.Engine.Storage;
using Velmorra.Platform;
using Xunit;

namespace Velmorra.Tests.Platform;

public sealed class OnlyGameTests : GameTest
{
    /// <summary>Two games of one player would overwrite each other's progress.</summary>
    [Fact]
    public void ASecondStartCallsTheFirstWindow()
    {
        using (var first = OnlyGame.Take(AppFolders.Writable))
        {
            Assert.False(first!.TakeCall());
            Assert.Null(OnlyGame.Take(AppFolders.Writable));
            Assert.True(SpinWait.SpinUntil(first.TakeCall, TimeSpan.FromSeconds(20)));
            Assert.False(first.TakeCall());
        }
        using var next = OnlyGame.Take(AppFolders.Writable);
        Assert.NotNull(next);
    }
}
