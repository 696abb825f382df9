/*
 * Builds the gallery's scenes of the collection event: its panel in the lobby, its popup at
 * several steps, a level that picks up hearts, and the way home after a win. At stops the clock on
 * the day that decides the theme, has EventScenes.At build the lobby, and then writes the progress
 * through Reach. Won starts from At, books a result in the shared gameEndInfo and adds a routine
 * that closes popups. Clock, server check and player data are static, so the order of these calls
 * matters.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Gallery;

/// <summary>The collections of the week: hearts until Thursday, then helicopters.</summary>
static class CollectionScenes
{
    /// <summary>
    /// Week days for FrozenClock.Stop, which counts Monday as 1: a Tuesday for the hearts and a
    /// Saturday for the helicopters.
    /// </summary>
    const int Hearts = 2, Helicopters = 6;

    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { (Name: "hearts", Day: Hearts, Last: 10), (Name: "helicopters", Day: Helicopters, Last: 8) }.SelectMany(static theme => new GalleryScene[]
        {
            new($"collection/{theme.Name} panel", () => At(theme.Day, 3, 4)) { After = 1.5f },
            new($"collection/{theme.Name} start", () => At(theme.Day, 1, 0, static () => MNCollectEvent.OnClickCollectPopup())) { After = 2.5f },
            new($"collection/{theme.Name} 1", () => At(theme.Day, 1, 2, Open)) { After = 2.5f },
            new($"collection/{theme.Name} 5", () => At(theme.Day, 5, 8, Open)) { After = 2.5f },
            new($"collection/{theme.Name} last", () => At(theme.Day, theme.Last, 17, Open)) { After = 2.5f },
        }),
        new("collection/panel with minutes", () => At(Hearts, 8, 40)) { After = 1.5f },
        new("collection/box inside", () => At(Hearts, 10, 30, Open, LookIntoBox)) { After = 3.5f },
        new("collection/picked up", PickedUp) { After = 2 },
        new("collection/won nothing", () => Won(Hearts, 1, 5, 30)) { After = 6 },
        new("collection/won step", () => Won(Hearts, 2, 30, 33)) { After = 6 },
        new("collection/won ticket", () => Won(Hearts, 6, 100, 33)) { After = 6 },
        new("collection/won several", () => Won(Helicopters, 1, 2, 12)) { After = 6 },
        new("collection/won last", () => Won(Helicopters, 8, 17, 5)) { After = 6 },
    ];

    static void Open() => MNCollectEvent.Instance.OnClickInitCollectPopup();

    /// <summary>
    /// Clicks the button with the smallest Y in the popup's scroll view. It must run as a step
    /// after Open, since it takes whatever popup is current and throws if there is none or if it
    /// holds no button.
    /// </summary>
    static void LookIntoBox() => PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<ScrollView>()!
        .GetAll<Button>().MinBy(static slot => slot.World.Translation.Y)!.Click();

    static SceneObject At(int day, int step, int points, params Action[] steps)
    {
        FrozenClock.Stop(day);
        // The check for a server never ends, so the game doesn't learn that there is none.
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        var root = EventScenes.At(steps);
        // The progress goes in after the lobby has been built for its new player, but before the
        // steps, which run only once the scene does.
        Reach(step, points);
        return root;
    }

    static void Reach(int step, int points)
    {
        // The event is looked up rather than passed in, so the clock must stand on its day by now;
        // without a running event the next line throws.
        var running = SpecDataManager.Instance.GetCurrentCollectEvent()!;
        PlayerDataManager.UpdateCollectData(running.id, running.collection_group_id, step, points, 2, 1, 1, isEnd: false);
    }

    /// <summary>A match in a level picks up hearts for the collection.</summary>
    static SceneObject PickedUp()
    {
        FrozenClock.Stop(Hearts);
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        SamplePlayer.ReadTables();
        SamplePlayer.Enter(new() { gid = 40, coin = 1250, life = 5 });
        Reach(1, 2);
        var root = new SceneObject { Components = { new BoardMove((4, 4), (4, 3)) } };
        // Counted from 0 as column and row, the move swaps the B at (4, 4) with the R above it at
        // (4, 3). The fifth row then has R in columns 2, 3 and 4, which is the match.
        string[] board = ["????????", "????????", "????????", "??GBRG??", "?GRRBG??", "??GPG???", "????????", "????????"];
        SampleLevel.Build(root, 40, BoardSketch.Record(board, "N:R:20", moves: 24));
        return root;
    }

    /// <summary>The player comes home from a level with this many hearts or helicopters, and closes each popup that opens.</summary>
    static SceneObject Won(int day, int step, int points, int gained)
    {
        var root = At(day, step, points);
        var won = CorvaltonIngameManager.gameEndInfo;
        (won.isBooked, won.collectionEnd) = (true, UI.MNTimer.CollectEnd);
        // What was won stays apart from the stored progress: in "won several" Reach stores 2
        // points, and the 12 helicopters arrive only through this result.
        won.eventCoinCount[EventType.BlockCollect] = gained;
        UIManagerLobby.isGetStar = true;
        root.Components.Add(new Acting(_ => Tap()));
        return root;
    }

    /// <summary>
    /// Loops for as long as the scene runs, because one win can open several popups in turn. Each
    /// stays for 1.8 seconds; the null check covers one that has gone by itself in that time.
    /// </summary>
    static IEnumerator<Wait> Tap()
    {
        while (true)
        {
            yield return Wait.Until(static () => PopupManager.Instance.IsOpendedPopup());
            yield return Wait.Seconds(1.8f);
            PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();
        }
    }
}
