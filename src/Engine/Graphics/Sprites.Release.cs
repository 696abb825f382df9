namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>
    /// Gives unused memory back, and gives up the pictures whose sprites nobody has. Those asked for since the last time stay:
    /// they may have been prefetched.
    /// </summary>
    public static void ReleaseUnused()
    {
        foreach (var picture in known.Values)
            if (picture is { IsWanted: false }) picture.LetGo();
        GC.Collect();
        NativeHeap.GiveBack();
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

    /// <summary>A picture that is there already, now wanted once more.</summary>
    static Sprite? Again(SpritePicture? picture)
    {
        if (picture == null) return null;
        picture.IsWanted = true;
        if (Screen.IsTaller) DrawEnds(picture.Sprite);
        return picture.Sprite;
    }
}
