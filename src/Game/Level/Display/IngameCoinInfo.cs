using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>Counts the coins that the player gets from the fireworks after a win. The counter takes the place of the goals.</summary>
public sealed class IngameCoinInfo : Component
{
    const int First = 10;

    static readonly Clip[] clips = [new("Idle"), new("Collect", 0.3f) { Scale("Coin", (0, 1), (0.08f, 1.25f), (0.3f, 1, Ease.OutQuad)), Then("Idle") }];

    /// <summary>The coin beside the number. Flying coins land there.</summary>
    public readonly Image picture = new("Icon_Coin", 86, 86) { Name = "Coin", X = -62 };

    readonly Label textCount = new(Look.BigCount) { X = 46, Y = -2 };
    readonly Animator anim = new(clips);
    int count;

    public int Count
    {
        get => count;
        set
        {
            count = value;
            Refresh();
        }
    }

    public static Rect Build(out IngameCoinInfo info)
    {
        info = new();
        return new(280, 100)
        {
            Name = "Coins", Active = false, Components = { info, info.anim },
            Children = { info.picture, info.textCount },
        };
    }

    public void Refresh()
    {
        textCount.Text = count.ToString(CultureInfo.InvariantCulture);
        anim.Play("Collect");
    }

    // Nothing in the game calls this yet.
    public void Initialize() => Count = First;
}
