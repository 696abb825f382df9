using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Story;

/// <summary>Gets the rooms of the episodes.</summary>
public static class EpisodeResourceLoader
{
    /// <summary>Done when all pictures of the room are drawn: before, it would appear in bits. The pictures of other rooms may go.</summary>
    public static async Task<SkeletonData> LoadEpisodeAsync(int episode)
    {
        var data = SkeletonData.Get(FileOf(Address(episode)));
        for (int other = 1; other <= PlayerDataManager.maxEpisode; other++)
            if (other != episode) SkeletonData.LetGo(FileOf(Address(other)));
        await Async.Until(() => Sprites.Ready);
        return data;
    }

    public static string Address(int episode) =>
        string.Create(CultureInfo.InvariantCulture, $"Episode_{episode}/Ep{episode:D2}_SkeletonData.asset");

    /// <summary>The asset's own name is that of a file in assets/skeletons.</summary>
    public static string FileOf(string address) => Path.GetFileName(address).Split('_')[0];
}
