using System.Runtime.CompilerServices;
using Velmorra.Data;
using Velmorra.Engine.Skeletons;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

public sealed class LeftRoomTests : GameTest
{
    /// <summary>Each room holds some 25 MB of pictures. So the last room must be freed when the next one is loaded.</summary>
    [Fact]
    public void TheNextRoomTakesThePlaceOfTheLast()
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        var left = Load(1);
        var here = Load(2);
        GC.Collect();
        Assert.Equal((false, true), (left.TryGetTarget(out _), here.TryGetTarget(out _)));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference<SkeletonData> Load(int episode)
    {
        var loading = EpisodeResourceLoader.LoadEpisodeAsync(episode);
        PlayUntil(() => loading.IsCompleted);
        return new(loading.Result);
    }
}
