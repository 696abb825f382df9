using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Plays the sounds that the clips of its object name.</summary>
public sealed class PlaySoundSoundKit : Component
{
    protected override void OnWake() => Get<Animator>()?.Event += PlaySound;

    public void PlaySound(string soundId) => Audio.Play(soundId);
}
