/*
 * Toggles Time.Scale between 1 and the fast value while the button is running, and stores the
 * choice in Preferences.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>The button that changes the speed of a room's replay between normal and fast. The game remembers the choice.</summary>
sealed class ReplaySpeed : Button
{
    const string SaveKey = "EpisodeClearAnimAuto";

    public ReplaySpeed() : base(Look.Blue, 220, 84)
    {
        Name = "Speed";
        Clicked = OnClickAuto;
    }

    static bool IsFast => Preferences.GetInt(SaveKey) == 1;

    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        // Time.Scale holds for the whole game, so it has to return to 1 when the button goes away,
        // or everything after the replay would run fast too.
        if (IsRunning) SettingAuto();
        else Time.Scale = 1;
    }

    void OnClickAuto()
    {
        Preferences.SetInt(SaveKey, IsFast ? 0 : 1);
        Preferences.FlushInBackground();
        SettingAuto();
    }

    /// <summary>
    /// Applies the stored choice without changing it, so it can be called repeatedly.
    /// </summary>
    public void SettingAuto()
    {
        int speed = IsFast ? OptionDataManager.Default_Speed_Value : 1;
        Time.Scale = speed;
        Label.With("Level", string.Create(CultureInfo.InvariantCulture, $"X{speed}")).Term = "Story_Replay_Speed";
    }
}
