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

    const int IconSide = 120, Rounding = 34;

    /// <summary>Where the props stand.</summary>
    static readonly SKRect view = SKRect.Create(-340, -270, 680, 680 * CardHeight / CardWidth);

    /// <summary>As it was found, or with everything in it.</summary>
    public static Sprite Card(int episode, bool isDone) => isDone ? Done(episode) : Dirty(episode);

    static Sprite Dirty(int episode) => Of(episode, RoomNames.Base, RoomNames.Dirt);

    public static Sprite Done(int episode) => Of(episode,
        [RoomNames.Base, .. SpecDataManager.Instance.GetEpisodeJobSpecList(episode).Select(job => job.prob_id).Where(RoomNames.IsVisible).Select(RoomNames.Build)]);

    public static Sprite Prop(int episode, int prop, int variation) =>
        SkeletonPicture.OfSkin(Skeleton(episode), new(IconSide), RoomNames.Skin(prop, variation));

    static Sprite Of(int episode, params string[] skins) => SkeletonPicture.Of(Skeleton(episode), new Vector2(CardWidth, CardHeight), Rounding, view, skins);

    static string Skeleton(int episode) => EpisodeResourceLoader.FileOf(EpisodeResourceLoader.Address(episode));
}
