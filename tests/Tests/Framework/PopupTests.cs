/*
 * Drives PopupManager through opening, covering, closing and reuse of popups, and checks what the
 * player sees and can touch. Templates are put in the shared PopupList under their E_Popup key,
 * Manager.Open brings one up, and Frames lets motions and input run. The Note popups and the
 * transition event write to one log, so the order of its entries is the order of the steps. Closed
 * popups go back to ObjectGenerator and come out again, which is why several tests open the same
 * type twice.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class PopupTests : GameTest
{
    sealed class Note(List<string> log) : Popup
    {
        public override void OnPopupOpen() => log.Add($"{type}.open");
        public override void OnPopupShow() => log.Add($"{type}.show");
        protected override void OnPopupClosed() => log.Add($"{type}.closed");
    }

    readonly List<string> log = [];
    /// <summary>
    /// Starts with the game's own PopupAsk; the tests add the other types before they open them,
    /// since Open looks its template up here.
    /// </summary>
    readonly PopupList list = new() { dicPopupList = { [E_Popup.PopupAsk] = PopupAsk.Template } };

    public PopupTests()
    {
        Assets.Add(list);
        // Entries read type first, as in "PopupShop.PreEnter", and mix with those that Note writes
        // from inside the popup.
        PopupManager.OnPopupTransitionEvent += (step, type) => log.Add($"{type}.{step}");
    }

    static PopupManager Manager => PopupManager.Instance;

    void Add(E_Popup type, bool moves = false) => Add(type, moves, moves);

    /// <summary>
    /// The motions for opening and closing are set apart so that a popup can have just one of them.
    /// The flags are given when an instance is made, so a reused popup keeps them.
    /// </summary>
    void Add(E_Popup type, bool opens, bool closes) => list.dicPopupList[type] = new(type.ToString(), () =>
        new Panel(Look.Cream, 300, 200) { Components = { new Note(log) { isOpenTweening = opens, isCloseTweening = closes } } });

    /// <summary>
    /// Gives the highest sorting order among the back blocks that lie below the popup. A block
    /// without a canvas, or one at or above the popup, counts as -9, so a misplaced block fails the
    /// comparison.
    /// </summary>
    static int BlockOrder(Popup popup) =>
        popup.Parent!.GetAll<BackBlocking>().Max(block => block.Get<Canvas>() is { SortingOrder: var order } && order < popup.GetSortingOrder() ? order : -9);

    [Fact]
    public void OpeningTellsTheStepsInOrderAndOnlyTheTopPopupCanBeClosed()
    {
        Add(E_Popup.PopupShop);
        Add(E_Popup.PopupDialog);
        var shop = Manager.Open(E_Popup.PopupShop, () => log.Add("shop is closed"));
        Assert.Equal(["PopupShop.PreEnter", "PopupShop.open", "PopupShop.show", "PopupShop.PostEnter"], log);
        // Orders come in pairs, the block just below its popup: 0 and 1 for the first, 2 and 3 for
        // the second.
        Assert.Equal((1, 0), (shop.GetSortingOrder(), BlockOrder(shop)));

        var dialog = Manager.Open(E_Popup.PopupDialog);
        Assert.Equal((3, 2, false), (dialog.GetSortingOrder(), BlockOrder(dialog), shop.Object.Active));
        Assert.True(Manager.TryGetPreviousPopup(out var previous) && previous == shop);
        log.Clear();

        // The shop is covered, so its request to close is ignored and not even a transition is
        // told.
        shop.OnPopupClose();
        Assert.Empty(log);
        dialog.OnPopupClose();
        Assert.True(shop.Object.Active);
        shop.OnPopupClose();
        // The covered popup is shown again before the closing one hears that it is closed, and the
        // opener's callback runs before the popup's own OnPopupClosed.
        Assert.Equal(["PopupDialog.PreExit", "PopupShop.show", "PopupDialog.closed", "PopupShop.PreExit", "shop is closed", "PopupShop.closed"], log);
        // Back in the pool, the popup no longer refers to whoever opened it.
        Assert.Null(shop.closeEvent);
    }

    [Fact]
    public void EachPopupOwnsItsBackBlockAndWhatWasCoveredIsShownAgain()
    {
        Add(E_Popup.PopupShop);
        Add(E_Popup.PopupDialog);
        // Only the dialog brings a block here, so closing it has to uncover the shop without
        // relying on a block of the shop's.
        var shop = Manager.Open(E_Popup.PopupShop, isBlockCreate: false);
        Manager.Open(E_Popup.PopupDialog);
        Manager.Close();
        Assert.True(shop.Object.Active);
        Manager.Close();

        shop = Manager.Open(E_Popup.PopupShop);
        // Now the shop has the block and the dialog has none. Closing the dialog must neither
        // remove nor fade the block that belongs to the shop.
        Manager.Open(E_Popup.PopupDialog, isCanOverlay: true, isOverlay: true, isBlockCreate: false);
        Manager.Close();
        Frames(30);
        Assert.True(shop.Object.Active);
        Assert.Single(Manager.popupParent!.GetAll<BackBlocking>());
        Assert.Equal(0.78431f, Manager.popupParent!.GetDown<BackBlocking>()!.Get<Image>()!.Alpha, 3);
    }

    [Fact]
    public void AMotionThatIsCutShortNeitherHidesNorPoolsTheNextUsersPopup()
    {
        Add(E_Popup.PopupShop, moves: true);
        Add(E_Popup.PopupDialog, moves: true);
        var shop = Manager.Open(E_Popup.PopupShop);
        Frames(3);
        // Covers the shop 3 frames into its opening motion. Closing the dialog 3 frames later
        // brings the shop back while earlier motions may still be pending, and none of them may
        // hide or shrink it afterwards.
        Manager.Open(E_Popup.PopupDialog);
        Frames(3);
        Manager.Close();
        Frames(30);
        Assert.Equal((true, 1f), (shop.Object.Active, shop.Object.Scale.X));
        // The opening was cut short, so its end is not told, not even after the shop has come
        // back.
        Assert.DoesNotContain("PopupShop.PostEnter", log);

        Manager.Close();
        Frames(3);
        // Puts the shop in the pool in the middle of its closing motion. The next Open gets the
        // same instance, and the end of the old motion must not switch it off or pool it under its
        // new user.
        ObjectGenerator.Instance.UnActiveObject(shop.Object);
        Assert.Same(shop, Manager.Open(E_Popup.PopupShop));
        Frames(30);
        Assert.Equal((true, 1f), (shop.Object.Active, shop.Object.Scale.X));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APopupThatIsClosedOrCoveredAsItOpensLeavesTheScreen(bool covered)
    {
        Add(E_Popup.PopupShop, moves: true);
        Add(E_Popup.PopupDialog, moves: true);
        PopupManager.OnPopupTransitionEvent += (step, type) =>
        {
            // The handler runs inside Open, while the shop is still entering. Without this check
            // the dialog's own PreEnter would open yet another dialog, and so on without end.
            if ((step, type) != (PopupTransitionEvent.PreEnter, E_Popup.PopupShop)) return;
            if (covered) Manager.Open(E_Popup.PopupDialog);
            else Manager.Close();
        };
        var shop = Manager.Open(E_Popup.PopupShop);
        Frames(30);
        // Either way the shop is off. When covered, the dialog is still open; when closed, no
        // popup is.
        Assert.Equal((false, covered), (shop.Object.Active, Manager.IsOpendedPopup()));
        // Closes the dialog and so uncovers the shop in the covered case. In the other case
        // nothing is open, and the call must leave the shop off.
        Manager.Close();
        Frames(30);
        Assert.Equal(covered, shop.Object.Active);
    }

    [Fact]
    public void APopupWithOnlyAClosingMotionComesBackInItsFullSize()
    {
        Add(E_Popup.PopupShop, opens: false, closes: true);
        Add(E_Popup.PopupDialog);
        var shop = Manager.Open(E_Popup.PopupShop);
        Manager.Open(E_Popup.PopupDialog);
        Frames(30);
        Manager.Close();
        // No opening motion would bring the scale back to 1, so showing the shop again has to do
        // it at once; no frame runs between Close and this check.
        Assert.Equal((true, 1f), (shop.Object.Active, shop.Object.Scale.X));
    }

    [Fact]
    public void ACounterAboveThePopupsTakesTheTouch()
    {
        Add(E_Popup.PopupShop);
        Manager.Open(E_Popup.PopupShop);
        Manager.currencyParents!.Children.Add(new Button(Look.Green) { Clicked = () => log.Add("counter") });
        InputQueue.Press(360, 640);
        InputQueue.Release(360, 640);
        Frames(4);
        // Opening the shop has written to the log too, so only the last entry tells who took the
        // touch.
        Assert.Equal("counter", log[^1]);
    }

    [Fact]
    public void EachSceneShowsPopupsThroughOneCamera()
    {
        Add(E_Popup.PopupShop);
        Camera ForPopups() => new() { Name = "Own", LayerMask = Layers.Mask(Layers.Popup) };
        Scenes.Register("Bare", scene => scene.Children.Add(new Camera { LayerMask = Layers.Mask(Layers.Board) }));
        Scenes.Register("Equipped", scene => scene.Children.Add(ForPopups()));
        // The second visit to "Bare" checks that the manager finds a camera again after the scene
        // that brought one is gone.
        foreach (string name in new[] { "Bare", "Equipped", "Bare" })
        {
            Scenes.Load(name);
            Frames(2);
            Manager.Open(E_Popup.PopupShop);
            var cameras = Scenes.Active.GetAll<Camera>().Concat(Scenes.Persistent.GetAll<Camera>());
            // Single fails on none as well as on two, so exactly one camera in both the active and
            // the persistent scene may show the popup layer, and it must be the manager's.
            Assert.Same(Manager.popupCamera, cameras.Single(camera => (camera.LayerMask & 1 << Layers.Popup) != 0));
            Assert.Equal(name == "Equipped", Manager.popupCamera!.Name == "Own");
            Manager.DeleteAllPopup();
        }
    }

    [Fact]
    public void AReusedPopupForgetsItsEarlierUse()
    {
        Add(E_Popup.PopupShop);
        Assert.True(Manager.Open(E_Popup.PopupShop, isCanOverlay: true, isOverlay: true).canOverlapPopup);
        Manager.Close();
        // Opens the pooled instance without the overlay arguments, so what the first use has set
        // must be gone.
        Assert.False(Manager.Open(E_Popup.PopupShop).canOverlapPopup);
        Manager.Close();

        PopupAsk Ask() => (PopupAsk)Manager.Open(E_Popup.PopupAsk);
        var ask = Ask();
        ask.SetAskSetting("title", "text", false, true, () => log.Add("yes"), null, "Sure");
        // Drops the entry of the opening, so that log.Single() below sees only what the click
        // causes.
        log.Clear();
        ask.buttonYes.Click();
        // With these settings the answer runs its action but leaves the popup open, hence the
        // Close by hand that follows.
        Assert.Equal(("yes", true, "Sure"), (log.Single(), Manager.IsOpendedPopup(), ask.textYes.Text));
        Manager.Close();
        Frames(30);
        Assert.Same(ask, Ask());
        ask.SetAskSetting("title", "text", true, true, null, null);
        // No label was given this time, so the default must replace the "Sure" of the earlier use.
        Assert.Equal("Yes", ask.textYes.Text);
    }

    /// <summary>
    /// The second click of a slow double click isn't meant for what the first one has brought below the pointer: a popup, or what stood
    /// behind it. A quick click elsewhere is.
    /// </summary>
    [Theory]
    [InlineData(0, 26, false)]
    [InlineData(0, 34, true)]
    [InlineData(90, 16, true)]
    public void ASecondClickIsNotForWhatTheFirstOneHasBrought(float away, int between, bool isHeard)
    {
        // The popup is a button as large as the one that opens it, so a second click in the same
        // place, or 90 beside it, would land on it and close it.
        list.dicPopupList[E_Popup.PopupShop] = new("Question", () =>
        {
            var popup = new Note(log);
            return new Button(Look.Cream, 300, 200) { Components = { popup }, Clicked = popup.OnPopupClose };
        });
        Enter(new Button(Look.Cream, 300, 200) { Clicked = () => Manager.Open(E_Popup.PopupShop) });
        // The first pass starts with the popup closed and the second with it open, so both a popup
        // and the button behind it are what the first click brings up.
        for (int i = 0; i < 2; i++)
        {
            Frames(40);
            bool wasOpen = Manager.IsOpendedPopup();
            Swipe(new(360, 640), 0, between);
            Swipe(new(360 + away, 640), 0, rest: 1);
            // The first click flips the state. A second one that is heard flips it back, so open
            // equals wasOpen; one that is ignored leaves it flipped.
            Assert.Equal(isHeard, Manager.IsOpendedPopup() == wasOpen);
            // A heard second click has closed the popup again, so it is opened by hand for the
            // next pass.
            if (isHeard) Manager.Open(E_Popup.PopupShop);
        }
    }

    /// <summary>The dim of the closed popup is still fading out then.</summary>
    [Fact]
    public void WhatLiesBehindAPopupCanBeTappedAsSoonAsItCloses()
    {
        Add(E_Popup.PopupShop);
        var play = Enter(new Button(Look.Green, 200, 80) { Clicked = () => log.Add("play") });
        // The second round repeats this with a popup from the pool, and the count of "play" must
        // rise by one each time.
        for (int use = 1; use <= 2; use++)
        {
            Manager.Open(E_Popup.PopupShop);
            Frames(40);
            // This tap falls beside the popup, on the back block, and closes it.
            Swipe(new(20, 20), 0, rest: 8);
            Assert.False(Manager.IsOpendedPopup());
            Swipe(play.ToScreen(default), 0, rest: 2);
            Assert.Equal(use, log.Count(static entry => entry == "play"));
        }
    }

    /// <summary>
    /// With between at 0, both taps are queued before any frame runs; otherwise that many frames
    /// follow each tap.
    /// </summary>
    static void DoubleTap(float x, float y, int between = 0)
    {
        for (int i = 0; i < 2; i++)
        {
            InputQueue.Press(x, y);
            InputQueue.Release(x, y);
            Frames(between);
        }
        Frames(4);
    }

    /// <param name="x">Where the player taps: on the screen or, in a wide window, beside it.</param>
    [Theory]
    [InlineData(false, 0, 20)]
    [InlineData(false, 26, 20)]
    [InlineData(true, 0, 20)]
    [InlineData(true, 26, 20)]
    [InlineData(false, 26, -500)]
    [InlineData(true, 0, 1200)]
    public void ADoubleTapOnTheBackBlockClosesOnePopupAndNoneThatHasJustOpened(bool isOverlay, int between, float x)
    {
        Add(E_Popup.PopupShop);
        Add(E_Popup.PopupDialog);
        Manager.Open(E_Popup.PopupShop);
        Manager.Open(E_Popup.PopupDialog, isCanOverlay: true, isOverlay: isOverlay);
        // The dialog has just opened, so neither tap may close it: the first comes at once and the
        // second 25 frames later.
        DoubleTap(x, 20, between: 25);
        Assert.Equal(E_Popup.PopupDialog, Manager.GetCurrentPopupType());

        Frames(30);
        DoubleTap(x, 20, between);
        // The first tap closes the dialog. The second must not reach the shop, which has only just
        // come to the top.
        Assert.Equal(E_Popup.PopupShop, Manager.GetCurrentPopupType());
        Assert.False(Manager.isClosePopup);

        Manager.Close();
        // Close raises the flag before it returns, and within 7 frames it is down again.
        Assert.True(Manager.isClosePopup);
        Frames(7);
        Assert.False(Manager.isClosePopup);
    }

    [Fact]
    public void WhatIsToLieOverThePopupsLiesOverTheOneOnTop()
    {
        Add(E_Popup.PopupShop);
        var star = new Rect { Components = { new PopupOverUI() } };
        var sparks = Enter(new Particles(Recipes.Sparkle) { SortingOrder = 7, Components = { new PopupOverParticle() } });
        Enter(new Rect { Components = { new Canvas() }, Children = { star } });
        // The star was given no canvas, so PopupOverUI must have added one. With no popup open,
        // the orders stay as they were, 0 and 7.
        Assert.Equal((0, 7), (star.Get<Canvas>()!.SortingOrder, sparks.SortingOrder));
        for (int open = 0; open < 2; open++) Manager.Open(E_Popup.PopupShop, isCanOverlay: true, isOverlay: true);
        // Switching both off and on makes them look for the top popup anew; they were enabled
        // before any popup was open.
        star.Active = sparks.Active = false;
        star.Active = sparks.Active = true;
        // With the upper of two popups at 3, as in the first test, the star goes one above it and
        // the sparks share its order.
        Assert.Equal((4, 3), (star.Get<Canvas>()!.SortingOrder, sparks.SortingOrder));
    }

    /// <summary>
    /// A button that appears while a popup is open is lifted above the popup, and can be tapped. A button that was there before
    /// can't.
    /// </summary>
    [Fact]
    public void OnlyWhatIsLiftedTakesTouchesUnderAPopup()
    {
        Add(E_Popup.PopupShop);
        int taps = 0;
        var button = new Button(Look.Green, 200, 80) { Active = false, Y = -300, Clicked = () => taps++, Components = { new PopupOverUI() } };
        Enter(new Camera { LayerMask = Layers.Mask(Layers.Default) });
        Enter(new Rect { Components = { new Canvas() }, Children = { button } });
        var shop = Manager.Open(E_Popup.PopupShop);
        // Keeps the popup open should the tap reach the back block instead of the button.
        shop.useBackBlockClose = false;
        button.Active = true;
        Tap();
        // The button was switched on under an open popup, so it has moved to the popup layer, and
        // the tap counts.
        Assert.Equal((1, 1 << Layers.Popup), (taps, 1 << button.Layer));

        button.Active = false;
        shop.OnPopupClose();
        // This time the button is there before the popup opens, so it stays on its own layer and
        // the tap must not reach it.
        button.Active = true;
        Manager.Open(E_Popup.PopupShop);
        Assert.Equal(Layers.Default, button.Layer);
        Tap();
        Assert.Equal(1, taps);

        void Tap()
        {
            Frames(2);
            var place = button.ToScreen(default);
            InputQueue.Press(place.X, place.Y);
            InputQueue.Release(place.X, place.Y);
            Frames(2);
        }
    }

    [Fact]
    public void AButtonCanOpenAPopup()
    {
        Add(E_Popup.PopupShop);
        // The button has no Clicked of its own, so ButtonPopupOpen alone has to hear the tap.
        Enter(new Rect
        {
            Components = { new Canvas() },
            Children = { new Button(Look.Green, 200, 80) { Components = { new ButtonPopupOpen { popupType = E_Popup.PopupShop } } } },
        });
        GameLoop.Step();
        InputQueue.Press(360, 640);
        InputQueue.Release(360, 640);
        Frames(2);
        Assert.Equal(E_Popup.PopupShop, Manager.GetCurrentPopupType());
    }

    [Fact]
    public void ADoubleTapOnAnAnswerGivesItOnce()
    {
        for (int use = 0; use < 2; use++)
        {
            var ask = (PopupAsk)Manager.Open(E_Popup.PopupAsk);
            ask.SetAskSetting("title", "text", true, true, () => log.Add("yes"), null);
            Frames(30);
            // Removes what opening has logged, so that Assert.Single proves that both taps
            // together gave one answer.
            log.Clear();
            var yes = ask.buttonYes.ToScreen(default);
            DoubleTap(yes.X, yes.Y);
            Assert.Single(log, "yes");
            Frames(30);
        }
    }
}
