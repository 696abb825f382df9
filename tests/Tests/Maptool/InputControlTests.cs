/*
 * Checks how the number control treats bounds and typed text.
 */
using Module_3Match;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class InputControlTests : GameTest
{
    [Fact]
    public void BoundsHoldForStepsCodeAndListenersButNotForWhatWasTyped()
    {
        var log = new List<string>();
        var input = Enter(new InputControl(200)
        {
            minValue = 0, maxValue = 10, onValueChanged = value => log.Add($"{value}"), onEndEdit = value => log.Add($"end {value}"),
        });
        input.SetText(99);
        input.GetAll<Button>()[^1].Click();
        // 99 is cut to 10, and the click on the last button at the upper bound reports no second
        // change.
        Assert.Equal((10, "10, end 10"), (input.Value, string.Join(", ", log)));

        log.Clear();
        input.input.Text = "25";
        // Typed text may pass the bound: Value is 25, while the listener gets 10. The next step
        // brings Value back to 10.
        Assert.Equal((25, "10"), (input.Value, string.Join(", ", log)));

        input.GetAll<Button>()[0].Click();
        Assert.Equal(10, input.Value);
        input.input.Text = "";
        Assert.Equal("0", input.input.Text);
    }

    [Fact]
    public void ALetterLeavesAMarkedNumberAsItIs()
    {
        var input = Enter(new InputControl(200)).input;
        input.Text = "25";
        input.Focus();
        // Focus marks the whole number. A refused letter must keep the mark, so that 7 replaces
        // 25; the 1 is then added behind the 7.
        foreach (var (typed, text) in new[] { ("x", "25"), ("7", "7"), ("y", "7"), ("1", "71") })
        {
            InputQueue.Add(new(InputKind.Text, Text: typed));
            Frames(1);
            Assert.Equal(text, input.Text);
        }
    }
}
