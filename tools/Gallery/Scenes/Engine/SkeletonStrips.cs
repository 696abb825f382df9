using Velmorra.Engine;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Gallery;

/// <summary>Each animation of a skeleton in one picture: twelve moments of it, evenly spread, row by row.</summary>
static class SkeletonStrips
{
    const int Columns = 4, Moments = 12;

    public static readonly GalleryScene[] Scenes =
    [
        .. Of("Vexa", scale: 0.52f, low: 130),
        .. Of("VexaSmall", scale: 1.5f, low: 0),
        .. Of("SkipDoors", scale: 0.24f, low: 0),
    ];

    static IEnumerable<GalleryScene> Of(string skeleton, float scale, float low) =>
        from animation in SkeletonData.Get(skeleton).Animations
        where !CastScenes.Shows(animation.Name)
        let after = animation.Seconds * (Moments - 1) / Moments + 0.05f
        select new GalleryScene($"skeletons/{skeleton} {animation.Name}", () => Strip(skeleton, animation, scale, low)) { After = after };

    static SceneObject Strip(string skeleton, SkeletonAnimation animation, float scale, float low)
    {
        var all = new Skeleton[Moments];
        for (int i = 0; i < Moments; i++)
            all[i] = new(skeleton) { X = (i % Columns - 1.5f) * 180, Y = (1 - i / Columns) * 426 - low, Scale = new(scale) };
        var root = new SceneObject { Components = { new Canon(all, animation) }, Children = { Backdrop.Sky() } };
        foreach (var one in all) root.Children.Add(one);
        return root;
    }

    /// <summary>Starts the copies one by one, the last one first, so that each is a little further than the one before it.</summary>
    sealed class Canon(Skeleton[] all, SkeletonAnimation animation) : Component, IStart
    {
        public void Start() => Run(Begin());

        IEnumerator<Wait> Begin()
        {
            for (int i = all.Length - 1; i >= 0; i--)
            {
                all[i].Play(0, animation.Name);
                yield return Wait.Seconds(animation.Seconds / all.Length);
            }
        }
    }
}
