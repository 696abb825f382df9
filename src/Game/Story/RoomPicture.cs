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

    /// <summary>The size of a picture of a whole room, from the ceiling to the floor.</summary>
    public const float WholeWidth = 306, WholeHeight = 408;

    const int IconSide = 120, Rounding = 34;

    /// <summary>The part of a room in which the props stand.</summary>
    static readonly SKRect view = SKRect.Create(-340, -270, 680, 680 * CardHeight / CardWidth);
    static readonly SKRect whole = SKRect.Create(-360, -340, 720, 720 * WholeHeight / WholeWidth);

    /// <summary>A room as it is now, with what the player has built, in the looks that they chose.</summary>
    public static Sprite Now(int episode)
    {
        var records = PlayerDataManager.GetEpisodeListData().FindAll(record => record.episode_id == episode);
        var built = records.Where(record => RoomNames.IsVisible(record.prop_id)).Select(record => RoomNames.Skin(record.prop_id, record.variation));
        string[] dirt = EpisodeRigManager.IsDirty(episode, records) ? [RoomNames.Dirt] : [];
        return Of(episode, new(WholeWidth, WholeHeight), whole, [RoomNames.Base, .. dirt, .. built]);
    }

    /// <summary>
    /// A room with everything in it. Built props have the look that the player chose, all others have their first look. The width is that
    /// at which the picture is shown.
    /// </summary>
    public static Sprite Done(int episode, float width = CardWidth) =>
        Of(episode, new Vector2(CardWidth, CardHeight) * (width / CardWidth), view, Finished(episode));

    /// <summary>A room with everything in it, like <see cref="Done"/>, but from the ceiling to the floor.</summary>
    public static Sprite WholeDone(int episode, float width) =>
        Of(episode, new Vector2(WholeWidth, WholeHeight) * (width / WholeWidth), whole, Finished(episode));

    static string[] Finished(int episode)
    {
        var built = PlayerDataManager.GetEpisodeListData().FindAll(record => record.episode_id == episode);
        var props = SpecDataManager.Instance.GetEpisodeJobSpecList(episode).Select(job => job.prob_id).Where(RoomNames.IsVisible)
            .Select(prop => RoomNames.Skin(prop, built.Find(record => record.prop_id == prop)?.variation ?? 1));
        return [RoomNames.Base, .. props];
    }

    /// <summary>The icon of a job: its prop in one of its looks, or a speech bubble if the job only plays a scene.</summary>
    public static Sprite Prop(int episode, int prop, int variation) => prop > RoomNames.LastVisible ? Sprites.Get("Icon_Chat")!
        : SkeletonPicture.OfSkin(Skeleton(episode), new(IconSide), RoomNames.Skin(prop, variation));

    static Sprite Of(int episode, Vector2 size, SKRect area, string[] skins) =>
        SkeletonPicture.Of(Skeleton(episode), size, Math.Min(Rounding, size.X / 9), area, skins);

    static string Skeleton(int episode) => EpisodeResourceLoader.FileOf(EpisodeResourceLoader.Address(episode));
}
