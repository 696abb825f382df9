namespace Velmorra.Data;

/// <summary>What the switches of the settings popup drive.</summary>
public interface IPlayerDevice
{
    void MuteEffects(bool mute) { }
    void EnableMusic(bool enable) { }
    void EnableVibration(bool enable) { }
    void PlayMusic(string name) { }
}
