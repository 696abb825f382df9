using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;

namespace Velmorra.App;

/// <summary>
/// Makes the sounds in the background, after the first pictures are drawn. The lobby's music depends on the room that the player
/// has reached, so it is made after the player's record is loaded.
/// </summary>
public sealed class SoundMaking : Component, IStart
{
    public void Start() => Run(Make());

    static IEnumerator<Wait> Make()
    {
        yield return Wait.Until(() => Sprites.Ready);
        Audio.Load(Path.Combine(AppFolders.Assets, "sounds"));
        yield return Wait.Until(() => PlayerDataManager.userData != null);
        Audio.PrepareMusic("BGM_LOBBY");
    }
}
