using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>
/// A switch of the settings: shows a value of this device, and stores it as it is flipped. <see cref="OnValueChange"/> is also called each
/// time the switch appears.
/// </summary>
public abstract class OptionValueToggle : Component
{
    protected Toggle toggle = null!;

    public abstract void OnValueChange(bool isOn);
    public abstract bool GetValue();

    protected override void OnWake()
    {
        toggle = (Toggle)Object;
        toggle.Changed += ValueChanged;
    }

    protected override void OnEnable()
    {
        toggle.IsSelected = GetValue();
        OnValueChange(toggle.IsSelected);
        (toggle as Switch)?.Settle();
    }

    /// <summary>Called when the player flips the switch. The button itself plays the click and vibrates.</summary>
    public void ValueChanged(bool isOn) => OnValueChange(isOn);
}
