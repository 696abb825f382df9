using System.Globalization;
using System.Numerics;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Level;
using Velmorra.Window;
using static Velmorra.Services.AppEventManager;

// Plays the program in its window, by clicks and drags, from the first start into the first level; closes it and starts it again.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is not [var program])
{
    Console.Error.WriteLine("Window PROGRAM");
    return 2;
}

var middle = Screen.Size / 2;
string folder = Directory.CreateTempSubdirectory("velmorra-window-").FullName;
var saved = new SavedGame(folder);
using var screen = new HiddenScreen();
RunningGame game = new(program, folder, screen);
UserData player = new();
float finger = 0;
int drags = 0;

int passed = 0, failed = 0;
Check("the way into the first level", () => game.Until(() => saved.Counts.sendedStep.Contains(FunnelStep.Level1Entered), Tap));
Check("a picture of it", () => game.Until(() => screen.CountColours() > 50, static () => Thread.Sleep(100)));
Check("the first move", () => game.Until(() => saved.LearnedLevel == 1, MakeTaughtMove));
Check("the end by the window's cross", () =>
{
    player = saved.Player;
    screen.CloseWindow();
    game.End();
});
Check("the same game after another start", StartAgain);
Check("the last save, when the system ends the program", () =>
{
    var before = saved.Time;
    game.AskToEnd();
    game.End();
    if (saved.Time == before) throw new InvalidDataException("nothing was saved");
});
Check("the same game where .NET runs without ICU", () =>
{
    Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", "1");
    StartAgain();
});
game.Dispose();
Directory.Delete(folder, recursive: true);
Console.WriteLine($"window: {passed} passed, {failed} failed");
return failed;

// Tries something and prints how it went. After a fault all else is left out, since it builds on what came before.
void Check(string what, Action act)
{
    if (failed > 0) return;
    try
    {
        act();
        passed++;
        Console.WriteLine($"ok    {what}");
    }
    catch (Exception error)
    {
        failed++;
        Console.WriteLine($"FAIL  {what}: {error.Message}");
    }
}

void StartAgain()
{
    int played = saved.Counts.play_button_click;
    game = new(program, folder, screen);
    game.Until(() => saved.Counts.play_button_click > played, Tap);
    if ((saved.Player.uid, saved.Player.gid, saved.Player.coin) != (player.uid, player.gid, player.coin)) throw new InvalidDataException("another player");
}

// Taps one place after the other, from top to bottom along the middle of the screen. The story goes on there, and a new player's
// buttons are there. The counters and the tabs are out of reach.
void Tap()
{
    const float reach = 400, step = 75;
    finger = finger <= -reach ? reach : finger - step;
    screen.Tap(middle + new Vector2(0, finger));
}

// Makes the move that the first lesson teaches. Slower each time, since a busy machine may draw few frames a second.
void MakeTaughtMove()
{
    var rest = TimeSpan.FromMilliseconds(Math.Min(20 * drags++, 500));
    var level = MapDataLoader.Load(1)!.ConvertToData();
    var move = level.tutorials[0];
    float cell = Global.SlotOffset * BoardView.Zoom(level.size);
    var from = middle + cell * (move.startSlot.ToVector() + new Vector2(0.5f) - level.size.ToVector() / 2);
    screen.Drag(from, from + cell * Directions.DirectionToVector2Int(move.Way!.Value).ToVector(), rest);
}
