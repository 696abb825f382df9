using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>Pauses the level. It has switches for sound and music, and a button to quit.</summary>
public sealed class PopupIngamePause : LevelBreak
{
    public static readonly Template Template = new(nameof(PopupIngamePause), Build);

    readonly Toggle sound = Switch("Icon_Speaker", -90, static on => LocalUserDataManager.IsSFXOn = on);
    readonly Toggle music = Switch("Icon_Music", 90, static on => LocalUserDataManager.IsBGMOn = on);

    public override void OnPopupOpen()
    {
        BoardManager.Instance.inputHolders.Add(this);
        (sound.IsSelected, music.IsSelected) = (LocalUserDataManager.IsSFXOn, LocalUserDataManager.IsBGMOn);
        AppEventManager.OnPopupOpenCheck();
    }

    public void OnClickQuit()
    {
        if (!IsLevelOver) PopupManager.Instance.Open(E_Popup.PopupIngameQuit);
    }

    /// <summary>
    /// Makes the board playable again, however the popup is closed. The board stays locked while another popup only covers this one.
    /// </summary>
    public override void OnCloseAnimationStart()
    {
        if (!IsOnTop) BoardManager.Instance.inputHolders.Remove(this);
    }

    static Toggle Switch(string icon, float x, Action<bool> changed) =>
        new(Look.Blue, 130, 134) { OnIcon = icon, OffIcon = icon + "Off", OffSkin = Look.Groove, X = x, Y = 8, Changed = changed };

    static SceneObject Build()
    {
        var popup = new PopupIngamePause();
        return new PopupFrame(popup, PopupFrame.Medium, 470)
        {
            Title = { Term = "Level_Paused" },
            Content = { popup.sound, popup.music },
            Buttons =
            {
                new Button(Look.Red) { Label = { Term = "Level_Leave" }, Clicked = popup.OnClickQuit },
                new Button(Look.Green) { Label = { Term = "Level_Resume" }, Clicked = popup.OnPopupClose },
            },
        };
    }
}
