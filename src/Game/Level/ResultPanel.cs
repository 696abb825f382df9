/*
 * Makes the panels that cover the board when a level is won, lost or paused. Won, Lost and Options
 * choose the ribbon, words, portrait and buttons, and the shared Build lays them out and starts
 * the entrance. Nothing is attached here: the caller adds the returned root to the display and
 * passes in what the buttons do.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>Plain panels over the board: won, lost, options.</summary>
public static class ResultPanel
{
    static readonly TextStyle joy = Look.Logo with { Size = 62, StrokeWidth = 14, StrokeDrop = 5, ShadowDrop = 8 };

    public static SceneObject Won(int level, Action next)
    {
        var root = Build(level, Look.GreenRibbon, "Level_Won", joy, "Girl_Portrait_Cheer", WinShow.Rays(),
            new Button(Look.Green, 320, 96) { Label = { Term = "Level_Next" }, Y = -190, Clicked = next });
        // Added last, so the confetti comes after the panel among the children. Build had already
        // set the layer on the rest, so it is set again to include the confetti.
        root.Children.Add(WinShow.Confetti());
        root.SetLayer(Layers.Popup);
        return root;
    }

    public static SceneObject Lost(int level, Action again, Action leave) => Build(
        level, Look.BlueRibbon, "Level_Lost", Look.Headline, "Girl_Portrait_Worried", null,
        new Button(Look.Green, 250, 92) { Label = { Term = "Level_Again" }, X = 135, Y = -190, Clicked = again },
        new Button(Look.Blue, 250, 92) { Label = { Term = "Level_Leave" }, X = -135, Y = -190, Clicked = leave });

    public static SceneObject Options(int level, Action resume, Action leave) => Build(
        level, Look.PinkRibbon, "Level_Paused", Look.Headline, "Girl_Portrait", null,
        Switch("Icon_Speaker", -195, LocalUserDataManager.IsSFXOn, on => LocalUserDataManager.IsSFXOn = on),
        Switch("Icon_Music", 195, LocalUserDataManager.IsBGMOn, on => LocalUserDataManager.IsBGMOn = on),
        new Button(Look.Green, 250, 92) { Label = { Term = "Level_Resume" }, X = 135, Y = -190, Clicked = resume },
        new Button(Look.Red, 250, 92) { Label = { Term = "Level_Leave" }, X = -135, Y = -190, Clicked = leave });

    /// <summary>
    /// The icon for off is found by name: Icon_Music needs a picture called Icon_MusicOff. The
    /// starting state is passed in, and each change goes straight to the player's settings.
    /// </summary>
    static Toggle Switch(string icon, float x, bool on, Action<bool> changed) =>
        new(Look.Blue, 100, 104) { OnIcon = icon, OffIcon = icon + "Off", OffSkin = Look.Groove, X = x, Y = 110, IsSelected = on, Changed = changed };

    static SceneObject Build(int level, Skin ribbon, string text, TextStyle style, string portrait, Rect? behind, params Button[] buttons)
    {
        // Fills the screen and catches touches, so that they don't reach what lies below. It
        // starts clear and fades in further down.
        var dim = new Image(Look.Dim) { Anchors = Anchors.Fill, CatchesTouches = true, Alpha = 0 };
        var girl = new Image(portrait, 236, 236) { Y = 112 };
        var words = new Label(style) { Term = text, Y = -62, Width = 480, Height = 90 };
        var panel = new Panel(Look.Cream, 580, 560)
        {
            Children =
            {
                new Panel(ribbon, 380, 84)
                {
                    // Half of the panel's height of 560, which puts the ribbon's middle on the top
                    // edge.
                    Y = 280,
                    Children = { LevelTitle.On(ribbon, level, size: 40, y: 4) },
                },
                girl, words, buttons,
            },
        };
        var root = new Rect { Name = text, Components = { new Canvas { SortingOrder = 100 } }, Children = { dim } };
        // Goes in between the cover and the panel, so the rays lie over the dimmed board but
        // behind the words.
        if (behind != null) root.Children.Add(behind);
        root.Children.Add(panel);
        root.SetLayer(Layers.Popup);
        dim.FadeTo(Look.Dim.A, 0.25f).Unscaled();
        panel.PopIn(0.5f, 0.35f).Unscaled();
        // The parts follow one another: the panel at once, the girl after 0.15 seconds, the words
        // after 0.3, and all is at rest by 0.7.
        girl.PopIn(0, 0.4f).After(0.15f).Unscaled();
        words.PopIn(0, 0.4f).After(0.3f).Unscaled();
        return root;
    }
}
