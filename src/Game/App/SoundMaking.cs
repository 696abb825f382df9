using System.Runtime;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;

namespace Velmorra.App;

/// <summary>
/// Has the sounds made once the first pictures are there, which need the same processors, and the lobby's music as soon as it is
/// known whose lobby it is.
/// </summary>
public sealed class SoundMaking : Component, IStart
{
    public void Start() => Run(Make());

    static IEnumerator<Wait> Make()
    {
        yield return Wait.Until(() => Sprites.Ready);
        var making = Audio.Load(Path.Combine(AppFolders.Assets, "sounds"));
        yield return Wait.Until(() => PlayerDataManager.userData != null);
        Audio.PrepareMusic("BGM_LOBBY");
        yield return Wait.Until(() => making.IsCompleted);
        // What they were made from leaves large holes in the memory; the next full collection, between two scenes, closes them.
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
    }
}
