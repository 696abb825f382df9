namespace Velmorra.Engine.Graphics;

/// <summary>The look of the whole game: its colours, text styles and controls.</summary>
public static class Look
{
    public static readonly Color Brown = Color.Hex(0x6a3a18);
    public static readonly Color Plum = Color.Hex(0x2a1040);
    public static readonly Color CellLight = Color.Hex(0x5c7cc8);

    /// <summary>The colour of a popup's panel at half its height.</summary>
    public static readonly Color Paper = Color.Hex(0xfcedd5);

    /// <summary>The colour of a popup's panel near its top.</summary>
    public static readonly Color PaperTop = Color.Hex(0xfdf1dd);

    /// <summary>The background of pages that fill the screen.</summary>
    public static readonly Color Page = Color.Hex(0xfbe9cf);

    /// <summary>The background of a list that lies in a <see cref="Groove"/>.</summary>
    public static readonly Color Hollow = Color.Hex(0xefd8b1);

    /// <summary>Fills the window around the screen wherever no picture is continued.</summary>
    public static readonly Color Bars = Color.Hex(0x241438);

    /// <summary>Darkens the screen behind a popup.</summary>
    public static readonly Color Dim = Plum.WithAlpha(0.62f);

    /// <summary>Darkens the screen so much that text can be read on it without a panel.</summary>
    public static readonly Color DeepDim = Plum.WithAlpha(0.91f);

    /// <summary>For the name of the game, and for great moments such as a won level.</summary>
    public static readonly TextStyle Logo = new()
    {
        Weight = FontWeight.ExtraBold, Size = 96, Fill = Color.Hex(0xfff6a8), FillBottom = Color.Hex(0xffab1f),
        Stroke = Color.Hex(0x7a3410), StrokeWidth = 20, StrokeDrop = 8, Shadow = Plum.WithAlpha(0.45f), ShadowDrop = 14, ShadowBlur = 6,
        LineHeight = 1.05f, Wrap = false,
    };
    public static readonly TextStyle Title = Outlined(34, Color.Hex(0x9c1f48), 6);
    public static readonly TextStyle Headline = new() { Weight = FontWeight.ExtraBold, Size = 34, Fill = Brown };
    public static readonly TextStyle Body = new() { Size = 26, Fill = Brown };
    public static readonly TextStyle Small = new() { Size = 20, Fill = Color.Hex(0x9a6a3a) };

    /// <summary>For numbers on top of pictures.</summary>
    public static readonly TextStyle Count = Outlined(30, Brown, 7);
    public static readonly TextStyle BigCount = Outlined(52, Color.Hex(0x8a4312), 9);

    static readonly PanelPainter sheet = new(Color.Hex(0xb8763c), Color.Hex(0xfffaf0), Color.Hex(0xfbe6c4), Color.White);
    public static readonly Skin Cream = new("Cream", sheet, 120, 44);

    /// <summary>For a card that should stand out from its neighbours, such as a product on sale.</summary>
    public static readonly Skin GoldSheet = new("GoldSheet",
        sheet with { Edge = Color.Hex(0xc8780c), Top = Color.Hex(0xfff7c4), Bottom = Color.Hex(0xffd777) }, 120, 44);

    /// <summary>The background of counters, such as those for coins, stars and lives.</summary>
    public static readonly Skin Counter = new("Counter", sheet with { Radius = 28 }, 64, 30);

    /// <summary>The dark background of short messages.</summary>
    public static readonly Skin Message = new("Message", new BoardPainter(Plum.WithAlpha(0.86f), Color.Hex(0xffd98a), 34), 90, 42);

    /// <summary>The frame of a popup.</summary>
    public static readonly Skin Frame = new("Frame", new FramePainter(Color.Hex(0x9a4a1c), Color.Hex(0xffc56b), Color.Hex(0xf08a3c), sheet), 160, 60);

    public static readonly Skin RedFrame = FrameOf("RedFrame", 0x7a1220, 0xff8a6a, 0xd8304a);
    public static readonly Skin PurpleFrame = FrameOf("PurpleFrame", 0x3a1468, 0xc88aff, 0x7434c8);
    public static readonly Skin GoldFrame = FrameOf("GoldFrame", 0x8a5a10, 0xfff0a0, 0xe8a820);

    // The colours of buttons have meanings. Green: go on, agree or buy. Orange: not now. Red: leave, remove or give up. Blue: open or show
    // something. Purple: take a gift. Of two answers, the green one stands on the right.
    public static readonly Skin Green = Button("Green", 0xa6ee66, 0x3fb02f, 0x1c6b24);
    public static readonly Skin Red = Button("Red", 0xff9a8c, 0xe03a48, 0x8f1630);
    public static readonly Skin Blue = Button("Blue", 0x7fd0ff, 0x2f86e0, 0x174a94);
    public static readonly Skin Orange = Button("Orange", 0xffd27a, 0xf09a2a, 0x9a5a12);
    public static readonly Skin Purple = Button("Purple", 0xd9a2ff, 0x9347dc, 0x552092);

    /// <summary>For the selected button of a group, and for buttons that should stand out.</summary>
    public static readonly Skin Gold = Button("Gold", 0xfffbc0, 0xffcb2e, 0xb0660a);

    /// <summary>For buttons beside a more important one.</summary>
    public static readonly Skin Pale = Button("Pale", 0xfffcf2, 0xf8dfb4, 0xa8682e);

    /// <summary>For buttons that can't be used at the moment.</summary>
    public static readonly Skin Grey = Button("Grey", 0xdcd6d0, 0xa9a29b, 0x6f6862);

    public static readonly Skin PinkRibbon = Ribbon("PinkRibbon", 0xff7f9a, 0xe0406a, 0x9c1f48);
    public static readonly Skin BlueRibbon = Ribbon("BlueRibbon", 0x7fd0ff, 0x2f86e0, 0x174a94);
    public static readonly Skin GreenRibbon = Ribbon("GreenRibbon", 0xa6ee66, 0x3fb02f, 0x1c6b24);

    public static readonly Skin OrangeRibbon = Ribbon("OrangeRibbon", 0xffb45a, 0xe8602a, 0x8f2a10);
    public static readonly Skin PurpleRibbon = Ribbon("PurpleRibbon", 0xd9a2ff, 0x8a3ad8, 0x4a1a86);

    public static readonly Skin GreenBadge = Badge("GreenBadge", 0x1c6b24, 0x7fe060, 0x4fc03c, 42);
    public static readonly Skin RedBadge = Badge("RedBadge", 0x8f1630, 0xff8a80, 0xe03a48, 42);
    public static readonly Skin GoldBadge = Badge("GoldBadge", 0x9a5a22, 0xfff1c2, 0xffc24a, 116);

    /// <summary>Badges that are wide enough for a word.</summary>
    public static readonly Skin GreenTag = Badge("GreenTag", 0x1c6b24, 0x7fe060, 0x4fc03c, 42, 20);
    public static readonly Skin RedTag = Badge("RedTag", 0x8f1630, 0xff8a80, 0xe03a48, 42, 20);

    /// <summary>For areas that look sunk into a panel: text fields, lists, and the tracks of bars, sliders and toggles.</summary>
    public static readonly Skin Groove = new("Groove", new GroovePainter(Color.Hex(0xc9935a), Color.Hex(0xe9cfa4), Color.Hex(0xf6e2bf), 18), 40, 19);

    /// <summary>The filled part of a progress bar.</summary>
    public static readonly Skin Filling = new("Filling", new GroovePainter(Color.Hex(0x1c6b24), Color.Hex(0xa6ee66), Color.Hex(0x3fb02f), 18), 40, 19);

    /// <summary>The white paper under a photo.</summary>
    public static readonly Skin Sheet = new("Sheet", new GroovePainter(Color.Hex(0xb9bcc6), Color.Hex(0xffffff), Color.Hex(0xf4f5f8), 24), 80, 36);
    public static readonly Skin SheetEdge = new("SheetEdge", new EdgePainter(Color.White, 5), 24, 8);

    /// <summary>The background of small pictures, as in lists.</summary>
    public static readonly Skin SheetRow = new("SheetRow", new GroovePainter(Color.Hex(0xc9ccd6), Color.Hex(0xe6effc), Color.Hex(0xd6e4fa), 16), 60, 26);

    /// <summary>A dark panel, such as the one behind the lobby's tabs.</summary>
    public static readonly Skin Tray = new("Tray", new BoardPainter(Color.Hex(0x333f7a), Color.Hex(0x8fb4f0)));

    static TextStyle Outlined(float size, Color stroke, float width) => new()
    {
        Weight = FontWeight.ExtraBold, Size = size, LetterSpacing = width * 0.12f, Wrap = false,
        Stroke = stroke, StrokeWidth = width, StrokeDrop = size * 0.07f,
    };

    static Skin FrameOf(string name, uint edge, uint top, uint bottom) =>
        new(name, new FramePainter(Color.Hex(edge), Color.Hex(top), Color.Hex(bottom), sheet), 160, 60);

    static Skin Button(string name, uint top, uint bottom, uint edge) =>
        new(name, new ButtonPainter(Color.Hex(top), Color.Hex(bottom), Color.Hex(edge))) { Text = Outlined(32, Color.Hex(edge), 6) };

    static Skin Ribbon(string name, uint top, uint bottom, uint edge) =>
        new(name, new RibbonPainter(Color.Hex(top), Color.Hex(bottom), Color.Hex(edge)), 64, 30) { Text = Outlined(32, Color.Hex(edge), 6) };

    static Skin Badge(string name, uint rim, uint top, uint bottom, float side, float border = 0) =>
        new(name, new BadgePainter(Color.Hex(rim), Color.Hex(top), Color.Hex(bottom)), side, border) { Text = Outlined(24, Color.Hex(rim), 4) };
}
