/*
 * Sets up a small room and checks, by simulated taps, which animation plays on each prop. The
 * constructor swaps in four hand-written jobs and draws the room in look 1; each test then taps,
 * redraws or reloads the saved state and asks Playing for the animation's name. Draw replaces the
 * room that Playing looks at, so a test that wants the saved record read again must call
 * EpisodeJobManager.Init first and Draw after it.
 */
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>
/// A room with a lamp that is switched (prop 1), a cat that stretches (2), a shelf that fills up for good (3), and a cloth over
/// the left half of the lamp that moves when touched (4).
/// </summary>
public sealed class TappedPropTests : GameTest
{
    /// <summary>
    /// The animation names carry prop, look and bone: LV03_02_01_click is prop 3, look 2, bone 1.
    /// There is no LV03_03, which is what the case with the third look relies on.
    /// </summary>
    const string RoomFile = """
        {
          "parts": {
            "Lamp": {}, "Cat": { "at": [200, 0] }, "Shelf": { "at": [0, 300] }, "Cloth": {},
            "LV01_01_01": {}, "LV02_01_03": { "at": [200, 0] }, "LV03_01_01": { "at": [0, 300] }, "LV04_01_01": { "at": [-50, 0] }
          },
          "skins": {
            "BE": {},
            "LV01_01": { "Lamp": "R", "LV01_01_01": { "box": [-50, -50, 100, 100] } },
            "LV02_01": { "Cat": "G", "LV02_01_03": { "box": [-50, -50, 100, 100] } },
            "LV03_01": { "Shelf": "B", "LV03_01_01": { "box": [-50, -50, 100, 100] } },
            "LV03_02": { "Shelf": "Y", "LV03_01_01": { "box": [-50, -50, 100, 100] } },
            "LV04_01": { "Cloth": "P", "LV04_01_01": { "box": [-50, -50, 100, 100] } }
          },
          "animations": {
            "BE": { "length": 1 },
            "LV01_01_01_off": { "length": 0.5 }, "LV01_01_01_on": { "length": 0.5, "Lamp": { "turn": [[0, 0], [0.5, 90]] } },
            "LV02_01_03_idle": { "length": 1 }, "LV02_01_03_touch": { "length": 0.5 },
            "LV03_01_01_click": { "length": 0.5 }, "LV03_02_01_click": { "length": 0.7 },
            "LV04_01_01_touch": { "length": 0.3 }
          }
        }
        """;

    /// <summary>
    /// Offsets from the middle of the screen. The lamp's box covers x from -50 to 50 and the
    /// cloth's from -100 to 0, so 30 meets the lamp alone while -30 lies in both.
    /// </summary>
    static readonly (int X, int Y) lamp = (30, 0), cat = (200, 0), shelf = (0, 300), cloth = (-30, 0);

    BaseRigManager room = new();

    public TappedPropTests()
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        // The jobs go in after the local data is loaded, so that these four are the ones in force
        // when the room is drawn.
        SpecDataManager.Instance.specData.job =
        [
            new() { episode_id = 2, prob_id = 1, touch = "1,0" },
            new() { episode_id = 2, prob_id = 2, touch = "3", idle_anim = "3", loop = "13" },
            new() { episode_id = 2, prob_id = 3, click = "1" },
            new() { episode_id = 2, prob_id = 4, touch = "1", idle_anim = "0" },
        ];
        PlayerDataManager.LoadLocalData();
        Draw(look: 1);
    }

    [Fact]
    public void ASwitchStaysAsItWasLeft()
    {
        Assert.Null(Playing(1, 1));
        Tap(lamp);
        Assert.Equal("LV01_01_01_on", Playing(1, 1));
        Tap(lamp);
        Assert.Equal("LV01_01_01_off", Playing(1, 1));

        // The third tap leaves the lamp on, which differs from a new room, where nothing plays on
        // its track. The state has to be flushed before the reset, or there would be nothing for
        // Init to read back.
        Tap(lamp);
        Preferences.Flush();
        Preferences.Reset();
        EpisodeJobManager.Instance.Init();
        Draw(look: 1);
        Assert.Equal("LV01_01_01_on", Playing(1, 1));
    }

    /// <summary>A scene can switch the lamp on whether it is off or on already, and the player can switch it off afterwards.</summary>
    [Fact]
    public void ASceneSwitchesOnOnlyWhatIsOff()
    {
        room.SwitchOn(1);
        room.SwitchOn(1);
        Assert.Equal("LV01_01_01_on", Playing(1, 1));
        Tap(lamp);
        Assert.Equal("LV01_01_01_off", Playing(1, 1));
    }

    [Fact]
    public void WhatIsTouchedGoesBackToWhatItDid()
    {
        // The touch lasts 0.5 seconds, so the 40 frames must be longer than that for the idle
        // animation to return.
        Assert.Equal("LV02_01_03_idle", Playing(2, 3));
        Tap(cat);
        Assert.Equal("LV02_01_03_touch", Playing(2, 3));
        Frames(40);
        Assert.Equal("LV02_01_03_idle", Playing(2, 3));
    }

    [Theory]
    [InlineData(2, "LV03_02_01_click")]
    [InlineData(3, "LV03_01_01_click")] // the third look has no change of its own
    public void WhatWasChangedForGoodIsDrawnSoInEveryLook(int look, string shown)
    {
        // The shelf is tapped in look 1, which the constructor drew. Look 2 then shows its own
        // click animation, and look 3, having none, falls back to that of look 1.
        Tap(shelf);
        Assert.Equal("LV03_01_01_click", Playing(3, 1));
        Draw(look);
        Assert.Equal(shown, Playing(3, 1));
    }

    [Fact]
    public void OnlyTheFrontMostPropAnswersAndOnlyATap()
    {
        // This place lies in the boxes of both cloth and lamp, so the lamp's empty track shows
        // that the tap stopped at the cloth.
        Tap(cloth);
        Assert.Equal("LV04_01_01_touch", Playing(4, 1));
        Assert.Null(Playing(1, 1));

        // A canvas with a higher sorting order now covers the room, and its button takes the tap
        // before the lamp can.
        Enter(new Rect(400, 400) { CatchesTouches = true, Components = { new Canvas { SortingOrder = 5 } }, Children = { new Button(null, 500, 500) } });
        Tap(lamp);
        Assert.Null(Playing(1, 1));
    }

    [Fact]
    public void ARecordThatCantBeReadStopsNothing()
    {
        // Init must get past the broken text and leave the lamp as if never touched, so that the
        // first tap switches it on.
        Preferences.SetString("episodeInteraction", "{ no record");
        EpisodeJobManager.Instance.Init();
        Draw(look: 1);
        Tap(lamp);
        Assert.Equal("LV01_01_01_on", Playing(1, 1));
    }

    /// <summary>
    /// Null means that nothing plays on the track of this bone, as with a lamp that nobody has
    /// touched.
    /// </summary>
    string? Playing(int prop, int bone) => room.skeletonGraphic.Playing(EpisodeJobManager.SetRigAnimTrack(prop, bone))?.Animation.Name;

    /// <summary>Draws the room with all that is built in it, as when the lobby opens. The shelf has this look.</summary>
    void Draw(int look)
    {
        var canvas = Enter(new Rect { Components = { new Canvas() } });
        var drawn = new EpisodeRigManager();
        canvas.Children.Add(BaseRigManager.Build(drawn));
        drawn.Draw(SkeletonData.Parse("Test", RoomFile), 2,
            [.. Enumerable.Range(1, 4).Select(prop => new UserEpisodeData { prop_id = prop, variation = prop == 3 ? look : 1 })]);
        room = drawn;
        Frames(2);
    }

    /// <summary>
    /// Press and release come in separate frames at the same place, so the game sees a tap and not
    /// a drag.
    /// </summary>
    static void Tap((int X, int Y) place)
    {
        var at = Screen.Size / 2 + new Vector2(place.X, place.Y);
        InputQueue.Add(new(InputKind.PointerDown, at));
        Frames(1);
        InputQueue.Add(new(InputKind.PointerUp, at));
        Frames(1);
    }
}
