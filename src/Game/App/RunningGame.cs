using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>What the player's record can learn from the running program, and which switches of it the player turns.</summary>
sealed class RunningGame : IPlayerDevice, IPlayerScreens
{
    public bool IsLevel => Scenes.Active.Name == nameof(E_SCENE.Game);

    public void MuteEffects(bool mute) => Audio.EffectsMuted = mute;
    public void EnableMusic(bool enable) => Audio.MusicEnabled = enable;
    public void EnableVibration(bool enable) => Haptics.Enabled = enable;
    public void PlayMusic(string name) => Audio.PlayMusic(name);
}
