using System.Globalization;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>
/// Replaces the row of booster buttons while a booster is chosen. It says what the booster does, and has a button to put the booster back.
/// </summary>
public sealed class BoosterControllerUI : Rect
{
    const float Dark = 0.55f, Fade = 0.2f, PictureX = -270;

    /// <summary>
    /// Seconds in which a new row ignores touches. Without this, a double click could press a button that has just appeared.
    /// </summary>
    const float FirstMoment = 0.35f;

    /// <summary>
    /// The sorting order of the cover that darkens the level: above the room but below the board, or above the board too. It never covers
    /// the display around the board.
    /// </summary>
    const int OverRoom = 10, OverBoard = 2000;

    /// <summary>Stars that come and go around the picture.</summary>
    static readonly ParticleRecipe stars = Recipes.Sparkle with
    {
        Burst = 4,
        Rate = 12,
        Loops = true,
        Shape = EmitShape.Ring,
        Area = new(52),
        Speed = (4, 16),
        Colors = [Color.Hex(0xffc93c), Color.Hex(0xff9f43)],
        Additive = false,
    };

    readonly Image imageBooster = new("Icon_Hammer", 92, 92) { X = PictureX, Y = 4, KeepsAspect = true };
    readonly Particles buttonParticle = new(stars) { InCanvas = true, X = PictureX, Y = 4 };
    readonly Label textItemCount = new(Look.GreenBadge.Text) { Y = 1 };
    readonly Panel countBox;
    readonly Label textName = new(Look.Headline with { Align = TextAlign.Left }) { X = 10, Y = 30, Width = 420, Height = 44 };
    readonly Label textDesc = new(Look.Body with { Size = 24, Align = TextAlign.Left }) { X = 10, Y = -22, Width = 420, Height = 64 };
    readonly Button buttonActive, buttonCancel;

    /// <summary>The row of booster buttons, which is hidden while a booster is chosen.</summary>
    public required Rect overlayCanvas;

    /// <summary>The cover that darkens the level while a booster is chosen.</summary>
    public required Visual dim;

    public BoosterControllerUI(BoosterEnabler enabler) : base(690, 150)
    {
        enabler.overlay = this;
        Name = "ChosenBooster";
        Anchors = Anchors.Bottom;
        Y = 100;
        Active = false;
        Children.Add(new Panel(Look.Cream, 690, 150) { CatchesTouches = false });
        Children.Add(buttonParticle);
        Children.Add(imageBooster);
        Children.Add(countBox = new(Look.GreenBadge, 44, 44) { X = PictureX + 36, Y = -38, CatchesTouches = false, Children = { textItemCount } });
        Children.Add(textName);
        Children.Add(textDesc);
        Children.Add(buttonActive = new(Look.Green, 150, 84) { Label = { Term = "InGame_UseNow" }, X = 146, Clicked = enabler.ActiveButton });
        Children.Add(buttonCancel = new(Look.Red, 78, 82) { Icon = "Icon_Close", X = 282, Clicked = enabler.DeSelect });
    }

    /// <summary>Darkens the board too, for a booster that is used with a button.</summary>
    public void BoardToBlew() => (dim.Layer, dim.SortingOrder) = (Layers.Board, OverBoard);

    /// <summary>Darkens only what lies behind the board, for a booster whose cell the player has to tap.</summary>
    public void BoardToTop() => (dim.Layer, dim.SortingOrder) = (Layers.Control, OverRoom);

    /// <param name="isFree">Whether the booster is free, so that it isn't taken from the player's stock.</param>
    public void ShowBoosterUI(Booster.Type type, bool isActivatedByButton, bool isFree)
    {
        var item = EnumConverter.ToItemType(type);
        imageBooster.Show(MNRes.GetRewardSprite(item));
        countBox.Active = !isFree;
        textItemCount.Text = PlayerDataManager.GetItemCount(item).ToString(CultureInfo.InvariantCulture);
        textName.Term = $"Booster_Name_{type}";
        textDesc.Term = $"InGame_Use_{type}";
        textName.Width = textDesc.Width = isActivatedByButton ? 262 : 420;
        textName.X = textDesc.X = isActivatedByButton ? -69 : 10;
        buttonActive.Active = isActivatedByButton;
        // A lesson can't go on without its booster, so the booster can't be put back. The lesson also darkens the level itself.
        bool isTaught = InGameManager.Instance.TutorialAssistant is { IsActive: true };
        buttonCancel.Active = !isTaught;
        overlayCanvas.Active = false;
        Active = true;
        buttonParticle.Restart();
        if (isActivatedByButton) BoardToBlew();
        else BoardToTop();
        Audio.Play("booster_select");
        Appear(this);
        if (!isTaught) dim.FadeTo(Dark, Fade);
    }

    internal void Close()
    {
        if (!Active) return;
        Active = false;
        overlayCanvas.Active = true;
        Appear(overlayCanvas);
        dim.FadeTo(0, Fade);
    }

    static void Appear(Rect row)
    {
        DoubleClick.Expect();
        row.PopIn(0.85f, 0.22f);
        var group = row.Get<Group>() ?? row.Add(new Group());
        group.TakesTouches = false;
        group.FadeTo(1, FirstMoment).OnDone(() => group.TakesTouches = true);
    }
}
