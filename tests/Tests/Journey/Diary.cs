using SkiaSharp;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Platform;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Plays some days of a player's life and saves pictures of them: one of each popup, board and return to the lobby, named by its
/// time.
/// <c>dotnet run --project tests/Tests -- diary LEVEL DAYS MINUTES FOLDER [DATE]</c> fills a folder.
/// </summary>
sealed class Diary(int level, string folder, DateTimeOffset start)
{
    const float Settled = 1.3f;

    static readonly TimeSpan day = TimeSpan.FromDays(1);

    readonly World world = new(seed: 1, hasServer: true, isDrawn: true, level);
    int pictures;

    /// <param name="minutes">How long the player stays each day.</param>
    public void Write(int days, float minutes)
    {
        using var camera = new OffscreenPicture(360, 640);
        Directory.CreateDirectory(folder);
        for (int i = 0; i < days; i++)
        {
            world.Pass(start + i * day - world.GetUtcNow());
            world.Begin();
            Live(camera, 60 * minutes);
            Console.WriteLine($"{world.GetUtcNow():MM-dd}: level {PlayerDataManager.Level}, {PlayerDataManager.Coin} coins, {PlayerDataManager.Star} stars, {PlayerDataManager.Life} lives, {pictures} pictures");
            foreach (string fault in world.Faults) Console.WriteLine($"FAULT {fault}");
            world.Faults.Clear();
            world.End(isKilled: false);
        }
        world.Dispose();
    }

    void Live(OffscreenPicture camera, float seconds)
    {
        var player = new Homebody();
        (string seen, string taken, float since) = ("", "", 0);
        while (Time.UnscaledNow < seconds && !world.IsOver)
        {
            world.Step(isWaiting: true, isResting: false);
            if (ScreenCopy.IsWanted) camera.Take().Dispose();
            if (PlayerDataManager.userData == null) continue;
            string view = View;
            if (view != seen) (seen, since) = (view, Time.UnscaledNow);
            if (view != "" && view != taken && Time.UnscaledNow - since > Settled)
            {
                taken = view;
                Sprites.WaitUntilReady();
                using var picture = camera.Take();
                using var file = File.Create(Path.Combine(folder,
                    $"{++pictures:0000} {world.GetUtcNow():MMdd-HHmmss} L{PlayerDataManager.Level} {view.Split('@')[0]}.jpg"));
                picture.Encode(file, SKEncodedImageFormat.Jpeg, 85);
            }
            player.Play();
        }
    }

    /// <summary>Names the popup or screen that the player sees. Empty while the screen changes.</summary>
    static string View =>
        PopupManager.Instance.GetCurrentPopup() is { } popup ? $"{popup.type}@{popup.Object.GetHashCode()}"
        : SceneControlManager.Instance.IsChanging ? ""
        : Wanderer.IsAtBoard ? "board"
        : UIManagerLobby.IsLive && UIManagerLobby.Instance is { IsComingHome: false, HasInput: true } ? "lobby" : "";
}
