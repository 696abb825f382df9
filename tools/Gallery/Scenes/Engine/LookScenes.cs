/*
 * Lays out samples of the skins and text styles in Look, on two sheets of fixed positions.
 * Controls places buttons, badges, grooves and ribbons, and Texts places the styles with
 * variations in alignment, spacing and size. Both build a root over the sky and fill it through
 * the small helpers at the end, which turn a skin, sprite or style into a renderer. Nothing here
 * moves or answers to input.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

static class LookScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("look/controls", Controls),
        new("look/text", Texts),
    ];

    static SceneObject Controls()
    {
        var root = new SceneObject
        {
            Children = { Backdrop.Sky(), Control(Look.Cream, 0, 60, 640, 1000), Control(Look.PinkRibbon, 0, 560, 380, 72, "Level 12") },
        };
        Skin[] buttons = [Look.Green, Look.Red, Look.Blue, Look.Orange, Look.Purple, Look.Grey];
        // One row per skin, 104 apart: the first at 440 and the sixth at 440 - 5 * 104 = -80. The
        // badges below start at -200, so a seventh row at -184 would run into them.
        for (int i = 0; i < buttons.Length; i++)
        {
            float y = 440 - i * 104;
            root.Children.Add(Control(buttons[i], -170, y, 220, 84, buttons[i].Name));
            // The pressed look is a sprite of its own, so it is drawn as a bare picture without a
            // label.
            root.Children.Add(Picture(buttons[i].Pressed, 60, y, 180, 84));
            root.Children.Add(Control(buttons[i], 210, y, 64, 64, "+"));
        }
        Add(Control(Look.GreenBadge, -250, -200, 42, 42, "3"));
        Add(Control(Look.RedBadge, -190, -200, 42, 42, "1"));
        Add(Control(Look.GoldBadge, -80, -230, 116, 116));
        Add(Label("24", Look.BigCount, -80, -225));
        Add(Control(Look.Groove, 130, -200, 240, 40));
        // The filling is 100 shorter than the groove and its middle lies 50 further left, so both
        // begin at the same left edge.
        Add(Control(Look.Filling, 80, -200, 140, 40));
        Add(Control(Look.Groove, 130, -260, 240, 56));
        Add(Control(Look.BlueRibbon, -130, -350, 260, 64, "Blue"));
        Add(Control(Look.GreenRibbon, 160, -350, 220, 60, "Green"));
        Add(Control(Look.Tray, 0, -540, 560, 120));
        return root;

        void Add(SceneObject thing) => root.Children.Add(thing);
    }

    static SceneObject Texts()
    {
        const string speech = "Match three pieces of a colour. Longer rows make something special, and it shrinks to fit.";
        var root = new SceneObject { Children = { Backdrop.Sky(), Control(Look.Cream, 0, -100, 660, 1000) } };
        Add(Label("Velmorra", Look.Logo, 0, 500));
        Add(Label("Title: Level complete!", Look.Title, 0, 340));
        Add(Label("Headline in brown", Look.Headline, 0, 280));
        Add(Label(speech, Look.Body, 0, 190, 560));
        Add(Label(speech, Look.Body with { Align = TextAlign.Left }, -150, 20, 260, 120));
        Add(Label(speech, Look.Body with { Align = TextAlign.Right }, 160, 20, 260));
        Add(Label("Small print, 12,345 coins", Look.Small, 0, -110));
        Add(Label("0123456789", Look.Count, -140, -160));
        Add(Label("24", Look.BigCount, 120, -165));
        Add(Label("Spaced out", Look.Headline with { LetterSpacing = 6 }, 0, -230));
        Add(Label("Ελληνικά · Русский · Tiếng Việt", Look.Body, 0, -290));
        Add(Label("One line that is far too long for its room and so shrinks", Look.Title, 0, -350, 560));
        // The step changes size first, then y by the new size plus 6, so bigger lines get more
        // room. Sizes 14, 20, 26, 32 and 38 land at -410, -436, -468, -506 and -550.
        for (int size = 14, y = -410; size < 40; size += 6, y -= size + 6)
            Add(Label($"Body text at {size} units", Look.Body with { Size = size }, 0, y));
        return root;

        void Add(SceneObject thing) => root.Children.Add(thing);
    }

    /// <summary>
    /// The label is a child of the picture, so its 0, 4 counts from the control's middle. Without
    /// text no label is made.
    /// </summary>
    static SceneObject Control(Skin skin, float x, float y, float width, float height, string text = "")
    {
        var control = Picture(skin.Sprite, x, y, width, height);
        if (text != "") control.Children.Add(Label(text, skin.Text, 0, 4));
        return control;
    }

    static SpriteRenderer Picture(Sprite sprite, float x, float y, float width, float height) =>
        new(sprite) { X = x, Y = y, Size = new Vector2(width, height), Fill = SpriteFill.Sliced };

    static TextRenderer Label(string text, TextStyle style, float x, float y, float width = 0, float height = 0) =>
        new(text, style) { X = x, Y = y, Room = new(width, height) };
}
