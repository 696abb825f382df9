using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Shop;

/// <summary>
/// A reward that was just taken from the pass's track or a cookie box. It pops up, rises, and goes back to the pool by itself.
/// </summary>
public sealed class RewardSeason : Component
{
    const float Life = 4;

    static readonly Clip rise = new("Rise", 1.7f)
    {
        Scale("Rising", (0, 0), (0.25f, 1.2f, Ease.OutQuad), (0.4f, 1)),
        MoveY("Rising", (0, -20), (0.4f, 0, Ease.OutQuad), (1.7f, 46)),
        FadeGroup("Rising", (1.2f, 1), (1.7f, 0)),
    };

    public static readonly Template Template = new(nameof(RewardSeason), static () =>
    {
        var reward = new RewardSeason();
        return new Rect(110, 110)
        {
            Components = { reward, new Animator([rise]) },
            Children =
            {
                new Rect(110, 110)
                {
                    Name = "Rising", Components = { new Group() },
                    Children = { new Image("Fx_Glow", 180, 180) { Color = Color.Hex(0xfff0a0), Alpha = 0.8f }, reward.imgItem, reward.txtRewardCnt },
                },
            },
        };
    });

    readonly Image imgItem = new() { Size = new(92), KeepsAspect = true };
    readonly Label txtRewardCnt = new(Look.Count with { Size = 30 }) { Y = -52 };

    public void Init(ItemType type, int cnt)
    {
        imgItem.Show(MNRes.GetRewardSprite(type));
        txtRewardCnt.Text = RewardItem.AmountText(type, cnt);
        Run(Leave());
    }

    /// <summary>Returns a hidden reward to the pool. Without this, the reward would rise again when the track is next shown.</summary>
    protected override void OnDisable() => ObjectGenerator.Instance.UnActiveObject(Object);

    IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(Life);
        ObjectGenerator.Instance.UnActiveObject(Object);
    }
}
