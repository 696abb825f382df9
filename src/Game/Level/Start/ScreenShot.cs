using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>Keeps a blurred picture of the player's room, taken when a level was started, to show behind the board.</summary>
public sealed class ScreenShot : SceneSingleton<ScreenShot>
{
    /// <summary>The last picture of the room; null before the first level.</summary>
    public Sprite? saveTexture { get; private set; }

    /// <summary>The size of the room's picture in screen units, which is the size of the window.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Takes a picture of the room, without anything that lies in front of it.</summary>
    public void SetImage(Rect? room)
    {
        if (room is not { IsRunning: true }) return;
        Run(Take(ScreenCopy.Take(room)));
    }

    IEnumerator<Wait> Take(Sprite copy)
    {
        yield return Wait.Until(() => copy.Page != null);
        var sharp = copy.Page!;
        var softening = Async.OnWorker(() => Sprites.Soft(sharp, copy.Size, LevelRoom.Blur, LevelRoom.Veil));
        yield return Wait.Until(() => softening.IsCompleted);
        ScreenCopy.Release(copy);
        if (!softening.IsCompletedSuccessfully) yield break;
        // A level that has begun already shows this sprite: its texture may be replaced, but must never be missing.
        saveTexture ??= new("Room", copy.Size, new(0.5f)) { Uv = new(0, 0, 1, 1), GoesOn = true };
        Size = copy.Size;
        var old = saveTexture.Page;
        saveTexture.Page = softening.Result;
        old?.Release();
        Picture.Changed();
    }
}
