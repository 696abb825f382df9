/*
 * Checks the panel that edits the fields of a picked block. InitData shows a block and takes a
 * callback for changes; input then goes through the real controls and is written into that same
 * block object. The tests look at which fields are offered, how numbers are corrected that the
 * level's text can't hold, and when the callback runs.
 */
using Module_3Match;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class PropertyTests : GameTest
{
    [Theory]
    [InlineData("N", "color")]
    [InlineData("O18", "group")]
    [InlineData("O8", "color_1 color_2 color_3 color_4")]
    [InlineData("O23", "")]
    [InlineData("O14", "level")]
    [InlineData("O2", "color level")]
    [InlineData("O34", "bombCount")]
    [InlineData("O35", "direction color level")]
    [InlineData("O13", "direction size")]
    [InlineData("V2", "width height color level")]
    [InlineData("V1", "")]
    [InlineData("S1", "type")]
    [InlineData("O22", "level")]
    [InlineData("O31", "")]
    [InlineData("O27", "")]
    public void AKindShowsWhatItsLevelKeepsItsOwnPropertiesFirst(string id, string names)
    {
        var panel = Enter(new MaptoolPropertyPanel(700, rows: 3));
        // The potion is shown first, so a property that the panel failed to remove would turn up
        // in the names of the second block.
        panel.InitData(new Block_ColorPotion(), () => { });
        panel.InitData(new BlockKey(id).GetNewBlock()!, () => { });
        Assert.Equal(names, string.Join(' ', panel.GetAll<MaptoolProperty>().Select(property => property.Field!.Name)));
    }

    /// <summary>
    /// A number that is typed for a block may be one that the level's text can't hold. The panel and the board then show the number
    /// that is read back from the text.
    /// </summary>
    [Fact]
    public void ANumberThatAKindDoesntKnowBecomesOneThatItKnows()
    {
        var panel = Enter(new MaptoolPropertyPanel(700, rows: 3));
        // The same block object takes the five numbers in turn, so later ones start from what the
        // earlier ones left in it.
        foreach (var kind in BlockDataFactory.GetAllTypeBlocks())
            foreach (string number in new[] { "0", "1", "9", "12", "99999" })
            {
                panel.InitData(kind, () => { });
                foreach (var input in panel.GetAll<InputControl>())
                {
                    // Typing goes through the input queue and Enter, since the correction belongs
                    // to the real way of entering a number. The frames let the queue be handled.
                    input.input.Focus();
                    InputQueue.Add(new(InputKind.Text, Text: number));
                    InputQueue.Tap(Key.Enter);
                    Frames(2);
                }
                // The board's block holds what is read back from the text. The fields on the panel
                // must equal it, or the designer would see another value than the level keeps.
                var block = new MaptoolBlock();
                block.InitBlock((0, 0), kind, BoardTemplates.Container);
                foreach (var property in panel.GetAll<MaptoolProperty>())
                    Assert.Equal(property.Field!.GetValue(block.BlockInfo), property.Field.GetValue(kind));
                // Writing and reading once more must give the same text, so the corrected value is
                // stable.
                Assert.Equal(block.BlockInfo.Parameter, new BlockKey(kind).GetNewBlock()!.Parameter);
            }
        // The result depends on the kind: 12 becomes 1 for the colour box, and 9 becomes 5 for the
        // other.
        Assert.Equal((1, 5), (Typed(new Block_ColorBox(), "12"), Typed(new Block_NearCrushMulti(), "9")));

        int Typed(Block kind, string number)
        {
            panel.InitData(kind, () => { });
            var input = panel.GetAll<InputControl>()[0];
            input.input.Focus();
            InputQueue.Add(new(InputKind.Text, Text: number));
            InputQueue.Tap(Key.Enter);
            Frames(2);
            return input.Value;
        }
    }

    [Fact]
    public void WhatIsChosenIsWrittenAtOnceAndShowingWritesNothing()
    {
        int changes = 0;
        var mower = new Block_LawnMower { direction = Block_LawnMower.Direction.L, color = BlockColor.Y, level = 5 };
        var panel = Enter(new MaptoolPropertyPanel(700, rows: 3));
        // Both calls count changes. Going from the default mower to one with other values sets the
        // controls anew, and this must not count as a choice.
        panel.InitData(new Block_LawnMower(), () => changes++);
        panel.InitData(mower, () => changes++);
        Assert.Equal((0, "L-Y-5"), (changes, mower.Parameter));

        var choices = panel.GetAll<DropDown>();
        Assert.Equal(["L", "Y"], choices.Select(choice => choice.Label.Text));
        // Two edits, a colour and a number, give two callbacks, and "L-Y-5" becomes "L-P-12"
        // without a further step to confirm.
        choices[1].Selected = (int)BlockColor.P;
        panel.GetAll<InputControl>().Single().input.Text = "12";
        Assert.Equal((2, "L-P-12"), (changes, mower.Parameter));
    }
}
