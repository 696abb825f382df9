using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>
/// The picture of the title screen: the house, with Vexa and her dog in front of it. It fades in once all of it is drawn.
/// </summary>
sealed class TitlePicture(GameLogo logo) : Component, IStart
{
    const int BeforeHouse = 1;
    const float RevealSeconds = 0.3f;

    static readonly string[] largest =
        ["Title_Land", "Title_House", "Title_Front", "Vexa_Body", "Vexa_HairBack", "Pobble_Head", "Pobble_Sitting", "Title_Backdrop"];

    /// <summary>
    /// Starts to draw the largest pictures of the title. The game prepares its sounds and its code only after all pictures are drawn.
    /// </summary>
    public static void Prefetch() => Sprites.Prefetch(largest);

    public void Start() => Run(Show());

    IEnumerator<Wait> Show()
    {
        logo.Badge.Alpha = 0;
        Prefetch();
        Task<SkeletonData>[] reading = [SkeletonData.Load("Title"), SkeletonData.Load("Vexa"), SkeletonData.Load("Pobble")];
        yield return Wait.Until(() => reading.All(static read => read.IsCompleted));
        var house = new Skeleton { Data = reading[0].Result };
        house.Play(0, "Idle", loop: true);
        var dog = new Skeleton { Data = reading[2].Result, StandsIn = house, X = 168, Y = -610, Scale = new(0.86f), SortingOrder = BeforeHouse };
        dog.Wear("Home");
        dog.Play(0, "Home", loop: true);
        var vexa = new Skeleton { Data = reading[1].Result, StandsIn = house, X = -96, Y = -628, SortingOrder = BeforeHouse };
        vexa.Play(0, "Greet", loop: true);
        logo.Badge.PopIn(0.8f, 0.45f);
        logo.Badge.FadeTo(1, RevealSeconds);
        Visual[] all = [house, dog, vexa, new SpriteRenderer("Title_Front") { Y = -545, SortingOrder = BeforeHouse }];
        yield return Wait.Until(static () => largest.All(static name => Sprites.Get(name)?.Page != null));
        foreach (var visual in all)
        {
            visual.Alpha = 0;
            visual.FadeTo(1, RevealSeconds);
            Object.Children.Add(visual);
        }
    }
}
