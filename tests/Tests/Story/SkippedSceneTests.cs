/*
 * Checks that skipping a scene still does to the house what the scene would have done, and
 * silences the scene that follows the build. The first test pays for and builds job 0 of the
 * second room and collects the lines shown on the way. The second opens a scene directly. Both
 * skip through Skip, which clicks the scene's own button.
 */
using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

public sealed class SkippedSceneTests : LobbyVisit
{
    /// <summary>
    /// This job has one scene before its build and one after it. Skipping the first scene must skip the second one too.
    /// </summary>
    [Theory]
    [InlineData(false, "Where is the broom?|Much better.")]
    [InlineData(true, "Where is the broom?")]
    public void WhoSkipsTheSceneBeforeABuildIsToldNothingAfterIt(bool isSkipped, string heard)
    {
        Enter(Player(2));
        SpecDataManager.Instance.specData.dialog = [Line(1, "Where is the broom?", before: 0), Line(2, "Much better.")];
        // Line writes for the first room, so the lines are moved to the second, where this player
        // is.
        SpecDataManager.Instance.specData.dialog.ForEach(static line => line.group_id = 2);
        PlayerDataManager.dialogAutoStep = 1;
        var job = SpecDataManager.Instance.GetEpisodeJobSpec(2, 0)!;
        Play(() =>
        {
            PlayerDataManager.isDialogSkip = false;
            Jobs.Pay(job, 0);
            Jobs.OnClickBtnBuild(job);
        });
        var said = new List<string>();
        WaitUntil(() =>
        {
            if (PopupManager.Instance.GetCurrentPopup() is PopupDialog scene)
            {
                // A line stays on the screen for many frames, so texts already noted, and empty
                // ones, are left out.
                said.AddRange(scene.Object.GetAll<Label>().Where(static label => label is { IsRunning: true, IsRich: true })
                    .Select(static label => label.Text).Except([.. said, ""]));
                if (isSkipped) Skip(scene);
            }
            // Without the count, the wait could end before the first scene has opened.
            return said.Count > 0 && !Lobby.isBuilding && Lobby.HasInput;
        });
        Assert.Equal((heard, 0), (string.Join('|', said), Dues.Of<DueScene>().Count));
    }

    /// <summary>The house is cleaned up if the player answers yes. Skipping the scene must clean it up as well.</summary>
    [Fact]
    public void WhoSkipsTheCleanUpFindsTheHouseClean()
    {
        Enter(Player(1));
        var ask = Line(1, "Do we clean up?");
        var yes = Line(1, "{prob_0}");
        (ask.id, yes.a_parent_id) = (1, 2);
        // The question has id 1, the answer Yes points to it and has id 2, and the clean-up line
        // hangs on that answer.
        SpecDataManager.Instance.specData.dialog = [ask, new() { group_id = 1, step = 1, id = 2, q_parent_id = 1, text = "Yes" }, yes];
        Room.ChangeProbSkin("LV00_01");
        int dirty = Room.skeletonGraphic.Skin!.Version;
        var scene = (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
        scene.Init(1);
        Play(() => Skip(scene));
        Assert.NotEqual(dirty, Room.skeletonGraphic.Skin!.Version);
    }

    static void Skip(PopupDialog scene) => scene.Object.GetAll<Button>().Find(static button => button.Name == "Skip")!.Click();
}
