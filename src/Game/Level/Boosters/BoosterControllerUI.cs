using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>Takes the place of the booster buttons while one is chosen: what it does, and the way back.</summary>
public sealed class BoosterControllerUI : Rect
{
    const float Dark = 0.55f, Fade = 0.2f;

    readonly Image imageBooster = new("Icon_Hammer", 92, 92) { X = -270, Y = 4, KeepsAspect = true };
    readonly Label textName = new(Look.Headline with { Align = TextAlign.Left }) { X = 10, Y = 30, Width = 420, Height = 44 };
    readonly Label textDesc = new(Look.Body with { Size = 24, Align = TextAlign.Left }) { X = 10, Y = -22, Width = 420, Height = 64 };
    readonly Button buttonActive, buttonCancel;

    /// <summary>The controls that make room.</summary>
    public required Rect overlayCanvas;

    /// <summary>Lies behind the board, so that the cells stand out.</summary>
    public required Visual dim;

    public BoosterControllerUI(BoosterEnabler enabler) : base(690, 150)
    {
        enabler.overlay = this;
        Name = "ChosenBooster";
        Anchors = Anchors.Bottom;
        Y = 100;
        Active = false;
        Children.Add(new Panel(Look.Cream, 690, 150) { CatchesTouches = false });
        Children.Add(imageBooster);
        Children.Add(textName);
        Children.Add(textDesc);
        Children.Add(buttonActive = new(Look.Green, 150, 84) { Label = { Term = "InGame_UseNow" }, X = 146, Clicked = enabler.ActiveButton });
        Children.Add(buttonCancel = new(Look.Red, 78, 82) { Icon = "Icon_Close", X = 282, Clicked = enabler.DeSelect });
    }

    public void ShowBoosterUI(Booster.Type type, bool isActivatedByButton)
    {
        imageBooster.Show(MNRes.GetRewardSprite(EnumConverter.ToItemType(type)));
        textName.Term = $"Booster_Name_{type}";
        textDesc.Term = $"InGame_Use_{type}";
        textName.Width = textDesc.Width = isActivatedByButton ? 276 : 420;
        textName.X = textDesc.X = isActivatedByButton ? -76 : 10;
        buttonActive.Active = isActivatedByButton;
        // Without its booster a lesson couldn't go on; and it has a dark of its own.
        bool isTaught = InGameManager.Instance.TutorialAssistant is { IsActive: true };
        buttonCancel.Active = !isTaught;
        overlayCanvas.Active = false;
        Active = true;
        Audio.Play("booster_select");
        this.PopIn(0.85f, 0.22f);
        if (!isTaught) dim.FadeTo(Dark, Fade);
    }

    internal void Close()
    {
        if (!Active) return;
        Active = false;
        overlayCanvas.Active = true;
        overlayCanvas.PopIn(0.85f, 0.22f);
        dim.FadeTo(0, Fade);
    }
}
