using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>
/// A reward box. It can rest, ask to be tapped ("Idle") and burst open ("Open");
/// the event "Open" of its animator is the moment in which the contents come out.
/// </summary>
public sealed class GiftBox : Rect
{
    const float Side = 128;

    static readonly Color light = Color.Hex(0xfff0a0);

    /// <summary>
    /// Where the ground is in the picture of the box, as a share of its height from below. The box hops and leans from there.
    /// </summary>
    const float Ground = 0.07f;

    readonly Image body = new() { Anchors = Anchors.Fill },
        lid = new() { Name = "Lid", Anchors = Anchors.Fill }, bow = new() { Name = "Bow", Anchors = Anchors.Fill };
    readonly Particles burst = new(GiftBoxLook.Burst) { InCanvas = true };

    public GiftBox(int grade = 1) : base(Side, Side)
    {
        Grade = grade;
        Components.Add(Animator);
        Animator.Event += _ => burst.Play();
        Children.Add(new Image("Fx_Rays", 330, 330) { Name = "Rays", Color = light, Alpha = 0 });
        var parts = new Rect(Side, Side)
        {
            Name = "Parts",
            Children =
            {
                body,
                new Image("Fx_Ray", 120, 190) { Name = "Light", Pivot = new(0.5f, 0), Color = light, Alpha = 0 },
                new Rect(Side, Side) { Name = "Top", Children = { lid, bow } },
            },
        };
        Children.Add(new Rect(Side, Side)
        {
            Name = "Box", Pivot = new(0.5f, Ground), Y = (Ground - 0.5f) * Side,
            Children = { parts },
        });
        Children.Add(new Image("Fx_Flash", 220, 220) { Name = "Flash", Color = light, Alpha = 0 });
        Children.Add(burst);
    }

    public Animator Animator { get; } = new(GiftBoxLook.Clips);

    /// <summary>How good the contents are, from 1 to 3. Each grade has a box of its own.</summary>
    public int Grade
    {
        set
        {
            string name = MNRes.GetRewardBoxSprite(value);
            body.Show($"{name}_Body");
            lid.Show($"{name}_Lid");
            bow.Show($"{name}_Bow");
        }
    }
}
