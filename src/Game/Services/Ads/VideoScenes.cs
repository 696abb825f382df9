/*
 * Builds the trailer as one tree of objects and moves it with one clip. Build creates all scenes
 * at once, and the clip's tracks switch, fade and move them. Tracks find their targets only by
 * path, such as "Board/S2", so a name changed in the tree must be changed in the clip too. The
 * animator runs on unscaled time, as does the countdown in VideoClip, and both take their length
 * from VideoClip.Length, so picture and reward end together.
 */
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Services;

/// <summary>
/// What the trailer shows: a house full of rooms, the girl who lives there, a chain of special pieces, and the game's name.
/// </summary>
static class VideoScenes
{
    static readonly TextStyle line = Look.Logo with { Size = 58, StrokeWidth = 13, StrokeDrop = 5, ShadowDrop = 8 };

    /// <summary>
    /// Times are seconds from the start of the trailer. Neighbouring scenes overlap by 0.2 or 0.3
    /// seconds so that one fades in while the other fades out: Living starts at 2.5, House ends at
    /// 2.7. The last scene ends at 13, beyond the clip's 12 seconds, so its fade-out, due from
    /// 12.75, isn't reached and the play button stays visible.
    /// </summary>
    static readonly Clip trailer = new("Trailer", VideoClip.Length)
    {
        // The house, and the rooms behind its windows.
        Scene("House", 0, 2.7f), Scale("House/Room", (0, 1.5f), (2.7f, 1.72f)),
        Scene("Living", 2.5f, 4.3f), Scale("Living/Room", (2.5f, 1.72f), (4.3f, 1.5f)),
        Scene("Kitchen", 4.1f, 5.9f), Scale("Kitchen/Room", (4.1f, 1.5f), (5.9f, 1.72f)),
        // The girl invites the player in, over whatever room is behind her.
        Scene("Girl", 1.2f, 5.7f), MoveY("Girl/Portrait", (1.2f, -760), (1.7f, -330, Ease.OutBack), (5.4f, -330), (5.7f, -760, Ease.InBack)),
        // One piece sets off the next.
        Scene("Board", 5.7f, 9.5f),
        Arrive("S1H", 5.9f), Arrive("S2", 6.05f), Arrive("S3", 6.2f), Arrive("S4", 6.35f),
        MoveX("Board/S1H", (6.8f, -150), (6.95f, -190), (7.4f, 700, Ease.InCubic)),
        ScaleX("Board/Beam", (6.95f, 0), (7.4f, 16)), Fade("Board/Beam", (6.9f, 0), (6.95f, 0.9f), (7.4f, 0.9f), (7.7f, 0)),
        MoveY("Board/S2", (7.4f, 110), (8.1f, 900, Ease.InQuad)), Rotate("Board/S2", (7.4f, 0), (7.8f, -18)),
        Rotate("Board/S3", (7.9f, 0), (8, -8), (8.1f, 8), (8.2f, -8), (8.3f, 0)), Fade("Board/S3", (8.3f, 1), (8.4f, 0)),
        Scale("Board/Ring", (8.3f, 0), (8.7f, 7, Ease.OutQuad)), Fade("Board/Ring", (8.3f, 1), (8.7f, 0)),
        Rotate("Board/S4", (8.4f, 0), (9.3f, -540, Ease.InQuad)),
        Scale("Board/Burst", (8.9f, 0), (9.3f, 9, Ease.OutQuad), (12, 9)), Fade("Board/Burst", (8.9f, 1), (9.4f, 1)),
        Scene("Name", 9.2f, 13), Scale("Name/Title", (9.2f, 0.2f), (9.7f, 1.04f, Ease.OutBack), (12, 1)),
        Rotate("Name/Rays", (9.2f, 0), (12, -40, Ease.Linear)), Scale("Name/Play", (11.6f, 0), (12, 1, Ease.OutBack)),
    };

    /// <param name="play">Called by the button at the end.</param>
    public static Rect Build(Action play) => new()
    {
        Name = "Trailer",
        Anchors = Anchors.Fill,
        Components = { new Animator([trailer]) { IsUnscaled = true } },
        Children =
        {
            new Image(Look.Plum) { Anchors = Anchors.Fill, CatchesTouches = true },
            Room("House", "Room_House", "Video_House"), Room("Living", "Room_Living", "Video_Rooms"), Room("Kitchen", "Room_Kitchen", "Video_Rooms"),
            Group("Girl", new Image("Girl_Portrait_Cheer", 420, 420) { Name = "Portrait" }),
            Board(),
            Group("Name",
                new Image(Color.Hex(0x6fc4f4)) { Anchors = Anchors.Fill }, new Image("Fx_Rays", 1700, 1700) { Name = "Rays", Alpha = 0.5f, Y = 120 },
                new GameLogo { Name = "Title", Y = 130 },
                new Button(Look.Green, 340, 110)
                {
                    Name = "Play", Y = -170, Label = { Term = "Video_Play", Style = Look.Green.Text with { Size = 42 } }, Clicked = play,
                }),
        },
    };

    /// <summary>
    /// Builds a still board as the backdrop, then the four special pieces and their effects, which
    /// the clip moves by name.
    /// </summary>
    static Rect Board()
    {
        var board = Group("Board", new Image(Color.Hex(0x34488e)) { Anchors = Anchors.Fill });
        string[] pieces = ["R", "G", "B", "Y", "P"];
        // 63 cells make 7 columns and 9 rows around the centre: i = 0 lies at (-312, -416), and i
        // = 31, column 3 of row 4, at (0, 0).
        for (int i = 0; i < 63; i++)
        {
            float x = (i % 7 - 3) * 104, y = (i / 7 - 4) * 104;
            board.Children.Add(new Image(Look.CellLight) { Width = 98, Height = 98, X = x, Y = y });
            // The colour index grows by 1 per column and by 2 per row, modulo 5, so cells side by
            // side or above each other never match. Row 0 starts with R, row 1 with B.
            board.Children.Add(new Image(pieces[(i % 7 + i / 7 * 2) % 5], 86, 86) { X = x, Y = y });
        }
        string[] chain = ["S1H", "S2", "S3", "S4"];
        // The pieces zigzag downwards, at (-150, 300), (150, 110), (-150, -80) and (150, -270).
        // The clip repeats some of these numbers as starting points, such as 110 for S2, so a
        // change here must be made there too.
        for (int i = 0; i < chain.Length; i++)
            board.Children.Add(new Image(chain[i], 190, 190) { Name = chain[i], X = i % 2 == 0 ? -150 : 150, Y = 300 - i * 190 });
        // The pivot at the left edge lets the beam grow to the right only: scaled by 16, it
        // reaches from -720 to 880, along the row of S1H.
        board.Children.Add(new Image("Fx_Beam", 100, 84) { Name = "Beam", X = -720, Y = 300, Pivot = new(0, 0.5f) });
        // The ring has the position of S3 and the glow below that of S4, so each spreads from its
        // piece.
        board.Children.Add(new Image("Fx_Ring", 200, 200) { Name = "Ring", X = -150, Y = -80 });
        board.Children.Add(new Image("Fx_Glow", 300, 300) { Name = "Burst", X = 150, Y = -270 });
        board.Children.Add(new Label(line) { Term = "Video_Chain", Anchors = Anchors.Bottom, Y = 130 });
        return board;
    }

    /// <summary>
    /// The clip scales only the picture, named "Room"; the caption beside it in the group keeps its
    /// size. At the smallest scale, 1.5, the picture measures 1080 by 1920.
    /// </summary>
    static Rect Room(string name, string art, string term) =>
        Group(name, new Image(art, 720, 1280) { Name = "Room" }, new Label(line) { Term = term, Anchors = Anchors.Top, Y = -210, Width = 660 });

    static Rect Group(string name, params Rect[] parts)
    {
        var group = new Rect { Name = name, Anchors = Anchors.Fill, Components = { new Group() } };
        foreach (var part in parts) group.Children.Add(part);
        return group;
    }

    /// <summary>Fades a scene in and out. The rest of the time it is hidden.</summary>
    static Track[] Scene(string name, float from, float to) =>
        [.. Activate(name, (0, from == 0), (from, true), (to, false)),
            .. FadeGroup(name, (from, from == 0 ? 1 : 0), (from + 0.25f, 1), (to - 0.25f, 1), (to, 0))];

    /// <summary>
    /// Starts are 0.15 seconds apart but growing takes 0.3, so each piece appears while the one
    /// before is still growing: S1H from 5.9 to 6.2, S2 from 6.05.
    /// </summary>
    static Track[] Arrive(string piece, float at) => Scale($"Board/{piece}", (at, 0), (at + 0.3f, 1, Ease.OutBack));
}
