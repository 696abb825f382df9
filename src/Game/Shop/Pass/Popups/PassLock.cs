using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Shop;

/// <summary>Keeps a gift for the owners of the pass. It shakes when it is touched, and springs open once the pass is bought.</summary>
sealed class PassLock : Rect
{
    const float Side = 74;

    static readonly Clip[] clips =
    [
        new("Rest"),
        new("Shake", 0.5f) { Rotate("Lock", (0, 0), (0.07f, 16), (0.16f, -14), (0.25f, 10), (0.34f, -7), (0.42f, 3), (0.5f, 0)), Then("Rest") },
        new("Open", 1.1f)
        {
            // The lock strains, its shackle (the "Bow") flies up and aside, and the rest bursts.
            Rotate("Lock", (0, 0), (0.08f, 9), (0.16f, -9), (0.24f, 9), (0.32f, -6), (0.4f, 0)),
            Scale("Lock", (0, 1), (0.4f, 1.2f), (0.5f, 1.32f, Ease.OutQuad), (0.72f, 1.15f), (1, 0, Ease.InBack)),
            MoveY("Lock/Bow", (0.38f, 0), (0.5f, 15, Ease.OutQuad)),
            Rotate("Lock/Bow", (0.42f, 0), (0.58f, -38, Ease.OutBack)),
            Fade("Flash", (0.36f, 0), (0.46f, 0.95f), (0.85f, 0)),
            Scale("Flash", (0.36f, 0.3f), (0.85f, 1.5f, Ease.OutQuad)),
            Event(0.42f, "Open"),
        },
    ];

    readonly Animator anim = new(clips);
    readonly Particles burst = new(Recipes.Sparkle with { Burst = 12, Rate = 0 }) { InCanvas = true };

    public PassLock() : base(Side, Side)
    {
        Name = "Lock";
        Components.Add(anim);
        anim.Event += _ => burst.Play();
        Children.Add(new Image("Fx_Glow", 190, 190) { Name = "Flash", Alpha = 0 });
        Children.Add(new Rect(Side, Side)
        {
            Name = "Lock",
            Children =
            {
                // The shackle turns around its right end, which stays in the lock.
                new Image("Pass_LockBow", Side, Side) { Name = "Bow", Pivot = new(0.67f, 0.5f), X = 0.17f * Side },
                new Image("Pass_LockBody", Side, Side),
            },
        });
        Children.Add(burst);
    }

    public void Shake() => Play("Shake", "pass_lock_shake");
    public void Open() => Play("Open", "pass_lock_open");

    void Play(string state, string sound)
    {
        anim.Play(state);
        Audio.Play(sound);
    }
}
