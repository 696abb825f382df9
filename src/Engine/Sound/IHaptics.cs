namespace Velmorra.Engine.Sound;

public enum Haptic { Light, Medium, Heavy, Rigid, Activation, UiInteraction }

/// <summary>A device that can vibrate.</summary>
public interface IHaptics
{
    void Play(Haptic haptic);
}
