using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Story;

/// <summary>Loads the rooms of the episodes.</summary>
public static class EpisodeResourceLoader
{
    /// <summary>
    /// Loads the room of an episode, and unloads all others. Done when all pictures of the room are ready, since it would otherwise appear
    /// piece by piece.
    /// </summary>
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

    /// <summary>The name of a room's file in assets/skeletons, for an address like "Episode_1/Ep01_SkeletonData.asset".</summary>
    public static string FileOf(string address) => Path.GetFileName(address).Split('_')[0];
}
