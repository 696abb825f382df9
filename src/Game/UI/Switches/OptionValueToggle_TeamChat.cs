using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>The switch for the talk of the player's team. Without it, what members ask of each other stays in the chat.</summary>
/// <param name="localize">Says which it is.</param>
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
