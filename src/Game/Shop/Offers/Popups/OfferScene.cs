using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>The picture on top of an offer: the game's heroine comes up between the scenery and what she has brought.</summary>
sealed class OfferScene : Rect
{
    public const float SceneWidth = 600, SceneHeight = 380;

    const float Overlap = 10, Above = 120, Beside = 60;

    readonly Skeleton girl = new("Vexa") { InCanvas = true, Scale = new(0.8f), Y = -50 };
    readonly string feeling;

    /// <param name="feeling">The animation that the heroine repeats once she has come up.</param>
    public OfferScene(string front, string feeling, Sprite? scenery = null) : base(SceneWidth, SceneHeight)
    {
        this.feeling = feeling;
        Name = front;
        Anchors = Anchors.Top;
        Pivot = new(0.5f, 0);
        Y = -Overlap;
        Components.Add(new ClipArea { Beyond = new(Beside, 0, Beside, Above) });
        Children.Add(Behind);
        Children.Add(new Image("Offer_Rim") { Y = 6 });
        Children.Add(girl);
        Children.Add(new Image(front) { Anchors = Anchors.Bottom, Pivot = new(0.5f, 0) });
        Behind.Sprite = scenery;
    }

    /// <summary>The scenery behind the heroine. Its decorations are its children.</summary>
    public Image Behind { get; } = new() { Anchors = Anchors.Fill };

    protected override void OnRunningChanged()
    {
        if (!IsRunning) return;
        girl.Play(0, "start");
        girl.Queue(0, feeling, loop: true);
    }
}
