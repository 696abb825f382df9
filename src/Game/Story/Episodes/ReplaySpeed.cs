using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>Lets a room build itself at its own pace or fast. The choice is kept.</summary>
sealed class ReplaySpeed : Button
{
    const string SaveKey = "EpisodeClearAnimAuto";

    public ReplaySpeed() : base(Look.Blue, 220, 84)
    {
        Name = "Speed";
        Clicked = OnClickAuto;
    }

    static int Step { get => PlayerDataManager.episodeClearAutoStep; set => PlayerDataManager.episodeClearAutoStep = value; }

    public static void Load() => Step = Preferences.GetInt(SaveKey);

    /// <summary>From now on the game runs at the chosen speed; whoever plays the builds sets it back.</summary>
    public void SettingAuto()
    {
        if (Step is 0 or 1) Time.Scale = Step == 0 ? 1 : OptionDataManager.Default_Speed_Value;
        Label.With("Level", string.Create(CultureInfo.InvariantCulture, $"X{(Step == 1 ? OptionDataManager.Default_Speed_Value : 1)}")).Term = "Popup_Dialog_Button_Auto";
    }

    void OnClickAuto()
    {
        Step = Step >= 1 ? 0 : Step + 1;
        Preferences.SetInt(SaveKey, Step);
        Preferences.FlushInBackground();
        SettingAuto();
    }
}
