using System.Numerics;
using SkiaSharp;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Story;

/// <summary>Small pictures of rooms and props, taken from the rooms themselves.</summary>
static class RoomPicture
{
    public const float CardWidth = 500, CardHeight = 330;

    /// <summary>Of a whole room, from the ceiling to the floor.</summary>
    public const float WholeWidth = 306, WholeHeight = 408;

    const int IconSide = 120, Rounding = 34;

    /// <summary>Where the props stand.</summary>
    static readonly SKRect view = SKRect.Create(-340, -270, 680, 680 * CardHeight / CardWidth);
    static readonly SKRect whole = SKRect.Create(-360, -340, 720, 720 * WholeHeight / WholeWidth);

    /// <summary>As it looks now: with what the player has built, in the looks that were picked.</summary>
    public static Sprite Now(int episode)
    {
        var records = PlayerDataManager.GetEpisodeListData().FindAll(record => record.episode_id == episode);
        var built = records.Where(record => RoomNames.IsVisible(record.prop_id)).Select(record => RoomNames.Skin(record.prop_id, record.variation));
        string[] dirt = EpisodeRigManager.IsDirty(episode, records) ? [RoomNames.Dirt] : [];
        return Of(episode, new(WholeWidth, WholeHeight), whole, [RoomNames.Base, .. dirt, .. built]);
    }

    /// <summary>With everything in it: what is built already as the player picked it, the rest in its first look. The width is that at which it is shown.</summary>
    public static Sprite Done(int episode, float width = CardWidth) => Of(episode, new Vector2(CardWidth, CardHeight) * (width / CardWidth), view, Finished(episode));

    /// <summary>The same, from the ceiling to the floor.</summary>
    public static Sprite WholeDone(int episode, float width) => Of(episode, new Vector2(WholeWidth, WholeHeight) * (width / WholeWidth), whole, Finished(episode));

    static string[] Finished(int episode)
    {
        var built = PlayerDataManager.GetEpisodeListData().FindAll(record => record.episode_id == episode);
        var props = SpecDataManager.Instance.GetEpisodeJobSpecList(episode).Select(job => job.prob_id).Where(RoomNames.IsVisible)
            .Select(prop => RoomNames.Skin(prop, built.Find(record => record.prop_id == prop)?.variation ?? 1));
        return [RoomNames.Base, .. props];
    }

    /// <summary>A job that only plays a scene has nothing to show in the room.</summary>
    public static Sprite Prop(int episode, int prop, int variation) => prop > RoomNames.LastVisible ? Sprites.Get("Icon_Chat")!
        : SkeletonPicture.OfSkin(Skeleton(episode), new(IconSide), RoomNames.Skin(prop, variation));

    static Sprite Of(int episode, Vector2 size, SKRect area, string[] skins) => SkeletonPicture.Of(Skeleton(episode), size, Math.Min(Rounding, size.X / 9), area, skins);

    static string Skeleton(int episode) => EpisodeResourceLoader.FileOf(EpisodeResourceLoader.Address(episode));
}
