using Velmorra.Data;
using Velmorra.Engine.Sound;

namespace Velmorra.UI;

public sealed class OptionValueToggle_BGM : OptionValueToggle
{
    public override bool GetValue() => LocalUserDataManager.IsBGMOn;
    public override void OnValueChange(bool isOn) => LocalUserDataManager.IsBGMOn = isOn;
}

/// <summary>
/// The switch for sounds. When it is switched on it plays the click itself, since the button was still silent when it was pressed.
/// </summary>
public sealed class OptionValueToggle_SFX : OptionValueToggle
{
    public override bool GetValue() => LocalUserDataManager.IsSFXOn;

    public override void OnValueChange(bool isOn)
    {
        bool wasOn = LocalUserDataManager.IsSFXOn;
        LocalUserDataManager.IsSFXOn = isOn;
        if (!wasOn) Audio.Play("button_click");
    }
}

public sealed class OptionValueToggle_Haptic : OptionValueToggle
{
    public override bool GetValue() => LocalUserDataManager.isHapticOn;
    public override void OnValueChange(bool isOn) => Haptics.Enabled = LocalUserDataManager.isHapticOn = isOn;
}

/// <summary>The switch for hints in levels. It takes effect with the next level.</summary>
public sealed class OptionValueToggle_Hint : OptionValueToggle
{
    public override bool GetValue() => LocalUserDataManager.IsHintOn;
    public override void OnValueChange(bool isOn) => LocalUserDataManager.IsHintOn = isOn;
}
