/*
 * Drives the controls through queued input and whole frames, then looks at their state and at what
 * their callbacks have told. Enter puts a control into the running scene, around the point (360,
 * 640) unless it has an offset, which is why so many touches go there. Input only takes effect
 * when a frame runs, so a test has to step the loop between queuing an event and checking it.
 * Animations need more frames than the input itself, and the longer waits give them time to end. Y
 * grows upwards.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Xunit;
using static Velmorra.Engine.Animation.Tweens;

namespace Velmorra.Tests.UI;

public class ControlTests : GameTest
{
    [Fact]
    public void AButtonClicksUnlessItIsOffAndComesBackToItsSize()
    {
        int clicks = 0;
        // The first handler throws on purpose, and the one added below must still be called. A
        // plain call of a combined delegate would stop at the exception.
        var button = Enter(new Button(Look.Green, text: "Go") { Clicked = () => throw new InvalidOperationException("on purpose") });
        button.Clicked += () => clicks++;

        InputQueue.Press(360, 640);
        Frames(3);
        Assert.True(button.IsPressed && button.Scale.X < 1);
        InputQueue.Release(360, 640);
        Frames(60);
        Assert.Equal((1, 1f, false), (clicks, button.Scale.X, button.IsPressed));

        // Being off must hold for a touch as well as for Click called from code, so the count
        // stays at 1.
        button.Interactable = false;
        InputQueue.Press(360, 640);
        InputQueue.Release(360, 640);
        Frames(3);
        button.Click();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AButtonThatIsPressedAsItGrowsInStillGetsItsFullSize()
    {
        var button = Enter(new Button(Look.Green));
        // The press comes while the button is still growing. If the button took its size at that
        // moment for its normal one, it would stay too small after the release.
        button.PopIn(0.5f, 0.3f);
        Frames(5);
        InputQueue.Press(360, 640);
        Frames(3);
        InputQueue.Release(360, 640);
        Frames(60);
        Assert.Equal(1, button.Scale.X);
    }

    [Fact]
    public void AButtonMayMoveAnotherThingInItsPlaceOrNothing()
    {
        var sign = new Rect(20, 20);
        // DownScale is the part taken away, so 0.4 leaves the sign at 0.6. The button itself keeps
        // its scale of 1, because ScaleObj names the sign in its place.
        var button = Enter(new Button(Look.Green) { Motion = { ScaleObj = sign, DownScale = 0.4f }, Children = { sign } });
        InputQueue.Press(360, 640);
        Frames(20);
        Assert.Equal((1, 0.6f), (button.Scale.X, sign.Scale.X));
        InputQueue.Release(360, 640);
        Frames(60);

        // Without AniScale nothing shrinks, yet the button still counts as pressed.
        button.Motion.AniScale = false;
        InputQueue.Press(360, 640);
        Frames(20);
        Assert.Equal((true, 1, 1), (button.IsPressed, button.Scale.X, sign.Scale.X));
    }

    [Fact]
    public void AButtonsTextKeepsItsOwnSizeWhenPressedAndTakesTheLookOfANewSkin()
    {
        var button = Enter(new Button(Look.Green, text: "Go"));
        // A style set by hand must outlast a press and a release. Only a new skin replaces it, and
        // then as a whole, size included.
        button.Label.Style = Look.Green.Text with { Size = 46 };

        InputQueue.Press(360, 640);
        Frames(3);
        InputQueue.Release(360, 640);
        Frames(3);
        Assert.Equal(46, button.Label.Style.Size);

        button.Skin = Look.Cream;
        Assert.Equal(Look.Cream.Text, button.Label.Style);
    }

    [Fact]
    public void AButtonIsHeardOnPressAndFeltOnReleaseUnlessItWasOff()
    {
        var felt = new List<string>();
        // These two hooks are static and belong to no single button, so the test puts its own
        // listeners there and sees their order relative to the click.
        Button.AnyPressed = _ => felt.Add("press");
        Button.AnyReleased = _ => felt.Add("release");
        var button = Enter(new Button(Look.Green) { Clicked = () => felt.Add("click") });

        Touch(() => { });
        Assert.Equal(["press", "release", "click"], felt);

        button.Interactable = false;
        Touch(() => { });
        Assert.Equal(3, felt.Count);

        // The button is off at the press and on at the release. A release without a press that was
        // accepted must not be felt. Only "release" is ruled out by the check.
        Touch(() => button.Interactable = true);
        Assert.DoesNotContain("release", felt.Skip(3));

        void Touch(Action meanwhile)
        {
            InputQueue.Press(360, 640);
            Frames(1);
            // The press has been handled by a frame before this runs, so the change falls between
            // press and release.
            meanwhile();
            InputQueue.Release(360, 640);
            Frames(1);
        }
    }

    [Fact]
    public void AScrollViewFollowsTheFingerGlidesOnAndStaysWithinItsEnds()
    {
        var view = Enter(new ScrollView(400, 600));
        view.Content.Height = 2000;
        // The start position is kept because the later checks measure from it. A VerticalPosition
        // of 1 is the upper end and 0 the lower one.
        float top = view.Content.Y;
        Assert.Equal(1, view.VerticalPosition);

        InputQueue.Press(360, 640);
        GameLoop.Step();
        for (int i = 1; i <= 10; i++)
        {
            InputQueue.MoveTo(360, 640 + i * 20);
            GameLoop.Step();
        }
        float dragged = view.Content.Y;
        // The finger has moved 10 times 20, which is 200, and the content is one step behind it,
        // at 180.
        Assert.Equal(top + 180, dragged, 1);
        InputQueue.Release(360, 840);
        Frames(30);
        Assert.True(view.Content.Y > dragged + 100);

        // This speed would carry the content far past its end. It must stop at exactly 1400, the
        // 2000 of the content less the 600 of the view.
        view.Velocity = new(0, 20000);
        Frames(120);
        Assert.Equal((0, top + 1400), (view.VerticalPosition, view.Content.Y));
        // Content that is shorter than its view has nothing to scroll, so it goes back to the
        // upper end.
        view.Content.Height = 300;
        Frames(60);
        Assert.Equal((1, top), (view.VerticalPosition, view.Content.Y));
    }

    [Fact]
    public void ATapOnAGlidingListStopsItAndClicksNothing()
    {
        int clicks = 0;
        var view = Enter(new ScrollView(400, 600));
        view.Content.Height = 9000;
        // The button is as high as the content, so a tap hits it wherever the list has glided to.
        view.Content.Children.Add(new Button(Look.Green, 400, 9000) { Clicked = () => clicks++ });
        Frames(2);
        view.Velocity = new(0, 2000);
        for (int tap = 0; tap < 2; tap++)
        {
            InputQueue.Press(360, 640);
            InputQueue.Release(360, 640);
            Frames(3);
            // The first tap only stops the list, so the count is 0, the number of that tap. The
            // second finds the list at rest and clicks, which makes it 1.
            Assert.Equal((tap, 0f), (clicks, view.Velocity.Y));
        }
    }

    [Fact]
    public void ATextFieldFiltersTellsRealChangesAndEndsWhenTouchedElsewhere()
    {
        var log = new List<string>();
        var field = Enter(new TextField(300) { IntegerOnly = true, MaxLength = 3, Changed = log.Add, Ended = text => log.Add($"end {text}") });
        InputQueue.Press(360, 640);
        InputQueue.Release(360, 640);
        Frames(2);
        Assert.True(field.IsFocused);

        // The letter is dropped and the length stops at 3, so "1a2345" becomes "123". Changed is
        // told after each character that was taken, which gives "1", "12" and "123".
        InputQueue.Add(new(InputKind.Text, Text: "1a2345"));
        InputQueue.Tap(Key.Backspace);
        Frames(2);
        // Backspace has already left "12", so this assignment changes nothing and adds no entry to
        // the log.
        field.Text = "12";
        InputQueue.Press(10, 10);
        GameLoop.Step();

        Assert.Equal(["1", "12", "123", "12", "end 12"], log);
        Assert.False(field.IsFocused);
    }

    /// <summary>
    /// "&lt;" stands for the backspace key, "^" for Home, and "&gt;" for the right arrow. When the player empties the field, a 0
    /// appears in it.
    /// </summary>
    [Theory]
    [InlineData("20", "^>><<15", "15")]
    [InlineData("20", "<15", "15")]
    [InlineData("20", "<-1", "-1")]
    [InlineData("20", "^-", "-20")]
    [InlineData("20", "^>-", "-20")]
    [InlineData("-20", "^3-", "-320")]
    [InlineData("7", "^>05", "705")]
    public void AWholeNumberIsTypedOverTheZeroOfAnEmptiedField(string before, string keys, string after)
    {
        var field = new TextField(300) { IntegerOnly = true, Text = before };
        // The handler assigns the text of the field from within its own Changed, and the field has
        // to bear that. Text is set before the handler, so the start value doesn't pass through
        // it.
        field.Changed = text => field.Text = int.TryParse(text, out _) ? text : "0";
        Enter(field).Focus();
        // For "^>><<15" the cursor goes behind "20", two backspaces empty the field, the 0 appears
        // and "15" replaces it. For "^3-" the 3 lands behind the minus, and a second minus adds
        // nothing. In "705" the zero was typed by the player and stays.
        foreach (char key in keys)
        {
            if (key == '<') InputQueue.Tap(Key.Backspace);
            else if (key == '^') InputQueue.Tap(Key.Home);
            else if (key == '>') InputQueue.Tap(Key.Right);
            else InputQueue.Add(new(InputKind.Text, Text: key.ToString()));
            Frames(2);
        }
        Assert.Equal(after, field.Text);
    }

    /// <summary>The first click selects the whole number, the second puts the cursor into it.</summary>
    [Theory]
    [InlineData(1, "15", "15")]
    [InlineData(1, "-3", "-3")]
    [InlineData(1, "0", "0")]
    [InlineData(2, "15", "2015")]
    public void ANumberThatIsClickedAtMakesRoomForAnother(int clicks, string typed, string after)
    {
        var field = Enter(new TextField(300) { IntegerOnly = true, Text = "20" });
        for (int i = 0; i < clicks; i++)
        {
            // The touch lies right of the number. After a second click the cursor therefore stands
            // behind "20", and "15" is added to make "2015".
            InputQueue.Press(400, 640);
            InputQueue.Release(400, 640);
            Frames(2);
        }
        InputQueue.Add(new(InputKind.Text, Text: typed));
        Frames(1);
        Assert.Equal(after, field.Text);
    }

    [Fact]
    public void AFieldThatWasOnlyLookedAtWasNotEdited()
    {
        var log = new List<string>();
        var field = Enter(new TextField(300) { Text = "12", Ended = log.Add });
        field.Focus();
        // Moving the cursor isn't an edit, so Ended isn't called when the field is left.
        InputQueue.Tap(Key.Left);
        Frames(2);
        field.EndEdit();
        Assert.Empty(log);

        field.Focus();
        InputQueue.Tap(Key.Backspace);
        InputQueue.Tap(Key.Enter);
        Frames(4);
        // Enter ends the edit, and Ended tells it once. The text is "1" because focus had put the
        // cursor at the end of "12".
        Assert.Equal(["1"], log);
    }

    /// <summary>An emoji may be made of several characters, and yet one press of a key deletes it.</summary>
    [Fact]
    public void AnEmojiIsOneLetter()
    {
        // The hand and its skin tone are two code points, each a surrogate pair, so this is a
        // string of four chars.
        const string thumb = "👍🏽";
        var field = Enter(new TextField(300));
        field.Focus();
        InputQueue.Add(new(InputKind.Text, Text: $"a{thumb}b{thumb}"));
        // Backspace removes the last hand, Left steps over the b, and the second Backspace removes
        // the first hand, which leaves "ab".
        foreach (var key in new[] { Key.Backspace, Key.Left, Key.Backspace })
        {
            InputQueue.Tap(key);
            Frames(2);
        }
        Assert.Equal("ab", field.Text);
    }

    /// <summary>
    /// An input method holds the last Korean syllable back, because it may still change. Some systems tell of it before they bring the one that
    /// it follows.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ASyllableThatIsStillComposedBelongsToTheTextWhenThePlayerTouchesTheButton(bool isToldFirst)
    {
        var log = new List<string>();
        var field = Enter(new TextField(300) { Submitted = log.Add });
        field.Focus();
        InputEvent finished = new(InputKind.Text, Text: "안"), next = new(InputKind.Composing, Text: "녕");
        InputQueue.Add(new(InputKind.Composing, Text: "안"));
        InputQueue.Add(isToldFirst ? next : finished);
        InputQueue.Add(isToldFirst ? finished : next);
        Frames(1);
        // The open syllable is seen in the label but isn't part of Text yet. This holds in both
        // orders, so a finished syllable that comes late goes in front of the open one and must
        // not wipe it out.
        Assert.Equal(("안", "안녕"), (field.Text, field.GetAll<Label>().Last().Text));

        // A touch elsewhere takes the open syllable into the text before Submitted is called, and
        // the call comes only once.
        InputQueue.Press(1, 1);
        Frames(1);
        Assert.Equal(["안녕"], log);
    }

    [Fact]
    public void AClickIntoTheFieldLeavesTheComposedSyllableWhereItWas()
    {
        var field = Enter(new TextField(300) { Text = "안" });
        field.Focus();
        InputQueue.Add(new(InputKind.Composing, Text: "녕"));
        // The field reaches from 210 to 510, so this touch is at its left edge and puts the cursor
        // in front of the first syllable. The open one must be fixed behind it before the cursor
        // moves, or it would travel along.
        InputQueue.Press(220, 640);
        InputQueue.Release(220, 640);
        InputQueue.Add(new(InputKind.Text, Text: "a"));
        Frames(2);
        Assert.Equal("a안녕", field.Text);
    }

    /// <summary>What fills the screen, like the dark behind a popup, also lies where such a press is released: beside the window.</summary>
    [Fact]
    public void APressThatAnotherWindowInterruptsIsNoClick()
    {
        var log = new List<PointerKind>();
        EventTrigger.Entry Logged(PointerKind kind) => new(kind) { Callbacks = { e => log.Add(e.Kind) } };
        Enter(new Image(Color.Black, Screen.Width, Screen.Height)
        {
            CatchesTouches = true, Components = { new EventTrigger { Entries = { Logged(PointerKind.Up), Logged(PointerKind.Click) } } },
        });
        InputQueue.Press(360, 640);
        Frames(2);
        // Losing the focus ends the press. The two events together give a single Up, and although
        // the release still lies over the image, no Click follows.
        InputQueue.Add(new(InputKind.FocusLost));
        InputQueue.Release(-1, -1);
        Frames(2);
        Assert.Equal([PointerKind.Up], log);
    }

    [Fact]
    public void TextIsCopiedCutAndPasted()
    {
        var field = Enter(new TextField(300) { Text = "tea", MaxLength = 8 });
        field.Focus();
        // Nothing is selected, so the copy takes nothing and the paste leaves the text as it is.
        Press(Key.Copy, Key.Paste);
        Assert.Equal("tea", field.Text);

        // The first paste makes "teatea". The second goes in front, where only 2 of the 8
        // characters are free, so just "te" of "tea" fits.
        Press(Key.SelectAll, Key.Copy, Key.Right, Key.Paste, Key.Home, Key.Paste);
        Assert.Equal("teteatea", field.Text);

        Press(Key.SelectAll, Key.Cut);
        Assert.Equal(("", "teteatea"), (field.Text, Clipboard.Text));
        // The check doesn't say what becomes of the line break. It demands that all of the pasted
        // text can be selected and typed over.
        Clipboard.Text = "two\nlines";
        Press(Key.Paste, Key.SelectAll);
        InputQueue.Add(new(InputKind.Text, Text: "!"));
        Frames(1);
        Assert.Equal("!", field.Text);

        static void Press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                InputQueue.Tap(key);
                Frames(2);
            }
        }
    }

    /// <summary>Rows are added above those in view while a finger drags the list.</summary>
    [Fact]
    public void WhatAFingerHoldsStaysUnderIt()
    {
        var view = Enter(new ScrollView(400, 600));
        var row = new Rect(400, 100) { Anchors = Anchors.Top, Y = -500 };
        view.Content.Height = 2000;
        view.Content.Children.Add(row);
        InputQueue.Press(360, 640);
        Frames(1);
        InputQueue.MoveTo(360, 600);
        Frames(1);
        InputQueue.MoveTo(360, 500);
        Frames(1);
        float before = row.ToScreen(default).Y;
        // The content grows by 700, the row moves down by as much, and Shift lifts the content to
        // make up for it. The drag has to take the shift in too, or the next move would make the
        // list jump by about 700. Only the 10 units of the finger may show.
        view.Content.Height += 700;
        row.AnchoredPosition -= new System.Numerics.Vector2(0, 700);
        view.Shift(new(0, 700));
        InputQueue.MoveTo(360, 490);
        Frames(1);
        Assert.Equal(10, Math.Abs(row.ToScreen(default).Y - before), 0.1f);
    }

    [Fact]
    public void InAGroupOneToggleIsOnAndOnlyRealChangesAreTold()
    {
        var log = new List<string>();
        var tabs = new ToggleGroup();
        Toggle Tab(string name) => new(Look.Orange, 100, 60, name) { Group = tabs, Changed = on => log.Add($"{name} {on}") };
        var (a, b) = (Tab("a"), Tab("b"));
        Enter(new Rect { Children = { a, b } });

        a.Click();
        // A second click on the tab that is on doesn't turn it off and tells nothing. When b takes
        // over, a is told of first.
        a.Click();
        b.Click();
        b.IsSelected = true;

        Assert.Equal(["a True", "a False", "b True"], log);
        Assert.Same(b, tabs.Current);
    }

    [Fact]
    public void ADropDownTellsTheOptionThatIsTouchedAndClosesWhenTouchedElsewhere()
    {
        var chosen = new List<int>();
        var menu = Enter(new DropDown(300, "one", "two", "three") { Changed = chosen.Add });
        menu.Click();
        GameLoop.Step();
        // The rows lie in a ScrollView that exists only while the menu is open, which the checks
        // below use to tell open from closed.
        var rows = menu.GetAll<ScrollView>().Single().Content;
        ((Button)rows.Children[2]).Click();
        GameLoop.Step();
        Assert.Equal(("three", "2"), (menu.Label.Text, string.Join(' ', chosen)));

        menu.Click();
        GameLoop.Step();
        InputQueue.Press(90, 20);
        InputQueue.Release(90, 20);
        Frames(3);
        Assert.Empty(menu.GetAll<ScrollView>());

        // The second click of a double click must not close the list that the first has opened.
        DoubleClick(menu, between: 12);
        Assert.Single(menu.GetAll<ScrollView>());
    }

    [Fact]
    public void AScrollBarFollowsTheFingerAndMovesItsView()
    {
        var view = new ScrollView(200, 400) { X = -200 };
        view.Content.Height = 800;
        var bar = new ScrollBar(view, 400) { X = 200 };
        Enter(new Rect { Children = { view, bar } });
        GameLoop.Step();
        InputQueue.Press(560, 700);
        // The view shows half of its content, so a handle in proportion is 200 long and has 200
        // left to go. Moving it by 100 leads to the middle.
        InputQueue.MoveTo(560, 600);
        GameLoop.Step();
        Assert.Equal((0.5f, 0.5f), (view.VerticalPosition, bar.Value));
    }
}
