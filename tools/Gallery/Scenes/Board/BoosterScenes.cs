/*
 * Shows boosters used, refused and pressed at a bad moment, each on a sample level of its own. A
 * builder makes the level and adds a coroutine, which first waits for the board to be ready
 * because it reaches the slots and buttons through the running game. Use acts once, while Refuse
 * repeats for as long as the scene lives.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Level;

namespace Velmorra.Gallery;

/// <summary>The tools of the booster bar at work.</summary>
static class BoosterScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        .. Enum.GetValues<Booster.Type>().Select(type => new GalleryScene($"booster/{type.ToString().ToLowerInvariant()}", () => Build(type)) { After = 1.9f }),
        new("booster/refused", Refused) { After = 2.1f },
        new("booster/not now", NotNow) { After = 1.5f },
    ];

    static SceneObject Build(Booster.Type type)
    {
        var root = new SceneObject();
        root.Components.Add(new Acting(_ => Use(type)));
        SampleLevel.Build(root, 3, BoardSketch.Record(["?????????", "??22?????", "?????????", ",,,,?????", ",,,,?~~??", "?????????", "111???111"]));
        return root;
    }

    /// <summary>Shows how several kinds of blocks refuse a booster that would do nothing to them, once a second.</summary>
    static SceneObject Refused()
    {
        (Int2 At, string Key)[] unbreakable = [((1, 1), "O30:"), ((4, 1), "O34:5"), ((7, 1), "O35:U-R-5"), ((1, 4), "V2:3_3_G_9"), ((6, 4), "O18:1")];
        var record = BoardSketch.Record(["?????????", "?????????", "?????????", "?????????", "?????????", "?????????", "?????????", "?????????"]);
        var cells = record.board!.blocks!.Split(',');
        // Entries run column by column from the bottom, so the factor 8 is the number of rows
        // above and has to change with it: (4, 1) is entry 4 * 8 + 1 = 33.
        foreach (var (at, key) in unbreakable) cells[at.X * 8 + at.Y] = key;
        record.board.blocks = string.Join(',', cells);
        var root = new SceneObject();
        // The places come from the same table as the blocks, so a block added there also refuses.
        root.Components.Add(new Acting(_ => Refuse([.. unbreakable.Select(static thing => thing.At)])));
        SampleLevel.Build(root, 3, record);
        return root;
    }

    /// <summary>Presses a booster's button while the board is still moving.</summary>
    static SceneObject NotNow()
    {
        var root = new SceneObject { Components = { new BoardMove((4, 4), (4, 3)), new Acting(_ => Press()) } };
        // Swapping the R at (4, 4) with the B below it puts three R side by side at (2, 3) to (4,
        // 3), so the move makes a match and sets the board in motion.
        SampleLevel.Build(root, 40,
            BoardSketch.Record(["????????", "????????", "????????", "??GBRG??", "?GRRBG??", "??GPG???", "????????", "????????"], "N:R:20", moves: 24));
        return root;

        static IEnumerator<Wait> Press()
        {
            yield return SampleLevel.Ready;
            // BoardMove swaps half a second after the board is ready, so this press comes about
            // 0.3 seconds later, while pieces still move.
            yield return Wait.Seconds(0.8f);
            Engine.Scenes.Active.GetAll<IngameBoosterButton>()[0].Click();
        }
    }

    static IEnumerator<Wait> Refuse(Int2[] places)
    {
        yield return SampleLevel.Ready;
        while (true)
        {
            yield return Wait.Seconds(1);
            foreach (var place in places) BoardManager.Instance.GetSlot(place)!.SayNo();
        }
    }

    static IEnumerator<Wait> Use(Booster.Type type)
    {
        yield return SampleLevel.Ready;
        yield return Wait.Seconds(0.5f);
        BoardManager.Instance.CreateBooster((4, 3), type);
    }
}
