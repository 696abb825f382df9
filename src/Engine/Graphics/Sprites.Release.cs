namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>
    /// Removes the pictures of sprites that nobody uses, and returns free memory to the system. Sprites
    /// that were requested since the last call are kept, because they may be shown soon.
    /// </summary>
    public static void ReleaseUnused()
    {
        foreach (var picture in known.Values)
            if (picture is { IsWanted: false }) picture.LetGo();
        GiveBackMemory();
        foreach (var (name, picture) in known)
        {
            if (picture is null) continue;
            if (!picture.IsWanted) picture.TakeBack();
            picture.IsWanted = false;
            if (picture.IsGone) known.Remove(name);
        }
        atlas.Tidy();
        foreach (var picture in known.Values)
            if (picture is { IsHomeless: true }) Draw(picture, atOnce: false);
    }

    /// <summary>
    /// Called after each frame while pictures are drawn at a new resolution of the window. Once all of them are shown, the pages of the old
    /// resolution are freed.
    /// </summary>
    static void ReleaseOldPages()
    {
        if (!Ready) return;
        GameLoop.FrameEnded -= ReleaseOldPages;
        // The platform still has the old pages until it has shown this frame.
        MainThread.Post(GiveBackMemory);
    }

    /// <summary>
    /// Returns free memory to the system. Otherwise the garbage collector would keep most of it. The game stands still meanwhile, sometimes
    /// for a tenth of a second.
    /// </summary>
    static void GiveBackMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        NativeHeap.GiveBack();
    }

    /// <summary>Returns a sprite that was requested before, and marks it as wanted again. Null if it has no picture.</summary>
    static Sprite? Again(SpritePicture? picture)
    {
        if (picture == null) return null;
        picture.IsWanted = true;
        DrawAround(picture.Sprite);
        return picture.Sprite;
    }
}
