using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>
/// The switch for messages in the chat of the player's team. When it is off, the chat still shows what members ask of each other.
/// </summary>
/// <param name="localize">The label that says whether the chat is on or off.</param>
public sealed class OptionValueToggle_TeamChat(Label localize) : OptionValueToggle
{
    const string Key = "Chating", termOn = "Setting_Chat_On", termOff = "Setting_Chat_Off";

    public static bool isChatOn => Preferences.GetBool(Key, true);

    public override bool GetValue() => isChatOn;

    public override void OnValueChange(bool isOn)
    {
        localize.Term = isOn ? termOn : termOff;
        if (isOn == isChatOn) return;
        Preferences.SetBool(Key, isOn);
        Preferences.FlushInBackground();
        PopupNeeds.Team.SettingChat();
    }
}
