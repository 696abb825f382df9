using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;

namespace Velmorra.App;

/// <summary>Has the sounds made once the first pictures are there, which need the same processors.</summary>
public sealed class SoundMaking : Component, IStart
{
    public void Start() => Run(Make());

    static IEnumerator<Wait> Make()
    {
        yield return Wait.Until(() => Sprites.Ready);
        _ = Audio.Load(Path.Combine(AppFolders.Assets, "sounds"));
    }
}
