/*
 * Checks the easing functions and the keyed Curve by plain evaluation, without a running game.
 */
using Velmorra.Engine.Animation;
using Xunit;

namespace Velmorra.Tests.Animation;

public class EaseTests
{
    [Fact]
    public void EveryEaseRunsFromNoneToAllWithoutAJump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // A change of at most 0.016 per thousandth allows a slope of 16, enough for steep
            // eases but not for a jump.
            for (int i = 1; i <= 1000; i++) Assert.InRange(MathF.Abs(ease.At(i / 1000f) - ease.At((i - 1) / 1000f)), 0, 0.016f);
        }
    }

    [Theory]
    [InlineData(Ease.OutQuad, 0.5f, 0.75f)]
    [InlineData(Ease.InOutCubic, 0.25f, 0.0625f)]
    [InlineData(Ease.InBack, 0.5f, -0.0877f)]
    [InlineData(Ease.OutBounce, 0.5f, 0.7656f)]
    public void TheirMiddlesLieWhereTheyShould(Ease ease, float time, float share) => Assert.Equal(share, ease.At(time), 0.0001f);

    [Fact]
    public void ACopiedCurveChangesAlone()
    {
        var curve = new Curve((0, 0), (1, 10), (2, 0));
        var copy = curve.Copy();
        copy[1] = copy[1] with { Value = 20 };
        Assert.Equal((10, 20), (curve.Evaluate(1), copy.Evaluate(1)));
        // The value 6.25 shows the smoothing: halfway between 0 and 10 is 5, and the slope of 10
        // at the first key adds an eighth of itself, 1.25, while the middle key is flat. Outside
        // the keys the end values hold.
        Assert.Equal((6.25f, 0, 0), (curve.Evaluate(0.5f), curve.Evaluate(-1), curve.Evaluate(3)));
        Assert.Equal(0.5f, new Curve(new(0, 0, null, 1), new(1, 1, 1)).Evaluate(0.5f), 0.0001f);
    }
}
