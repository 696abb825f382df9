using Module_3Match;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using static Module_3Match.InGameManager;

namespace Velmorra.Level;

/// <summary>The button that pauses the level.</summary>
public sealed class BtnOption : Button
{
    public BtnOption() : base(Look.Orange, 96, 106) => (Icon, Clicked) = ("Icon_Gear", OpenPopup);

    /// <summary>Pauses the level, but not in the middle of a lesson, and not once the level has ended.</summary>
    public static void OpenPopup()
    {
        if (InGameManager.Instance is { TutorialAssistant: not { IsActive: true }, state: not (GameState.Success or GameState.Stop) })
            PopupManager.Instance.Open(E_Popup.PopupIngamePause);
    }
}
