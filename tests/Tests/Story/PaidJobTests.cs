/*
 * Pays for jobs in the first room, where the stove is already built, and checks what follows until
 * the player can touch the screen again. The tests enter the lobby, shape the tables if they need
 * to, take a row from OpenList, call its Pay and step the game until the next menu, scene or idle
 * lobby.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Story;

public sealed class PaidJobTests : LobbyVisit
{
    const int Stove = 1, Sink = 2;

    /// <summary>If the other jobs moved up at once, a second tap would pay for one of them.</summary>
    [Fact]
    public void NoJobMovesUnderTheFingerWhileThePaidOneLeavesTheList()
    {
        Enter(Player(1, Stove));
        // With no scenes left in the table, the payment leads straight to the menu of looks.
        SpecDataManager.Instance.specData.dialog = [];
        OpenList().Find(static row => row.specEpisodeData.prob_id == Sink)!.Pay();
        WaitUntil(static () => Scenes.Find<UIIconSelectMenu>() != null && Lobby.HasInput);
        var looks = Scenes.Find<UIIconSelectMenu>()!.Object.GetAll<Button>();
        looks.Find(static look => look.Name == "Look 2")!.Click();
        looks[^1].Click();
        WaitUntil(static () => Jobs.BuiltCount == 2 && !Lobby.isBuilding && Lobby.HasInput && !PopupManager.Instance.IsOpendedPopup());

        // The list is opened again while the paid row, marked by isSelect, may still be in it. The
        // other rows are measured 20 frames after opening and again 180 frames later.
        var open = OpenList().FindAll(static row => !row.isSelect);
        float[] before = Places();
        Frames(180);
        Assert.Equal(2, open.Count);
        Assert.Equal(before, Places());

        float[] Places() => [.. open.Select(static row => MathF.Round(row.ToScreen(default).Y))];
    }

    /// <summary>
    /// A present arrives while the stars that pay for a job are flying. Touches must stay off until the stars have landed.
    /// </summary>
    [Fact]
    public void APresentThatArrivesDoesNotFreeTheHandThatPays()
    {
        Enter(Player(1, Stove));
        WaitUntil(static () => !Lobby.IsComingHome);
        Lobby.GetNotification();
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupItemReward);
        Frames(60);
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        WaitUntil(static () => !PopupManager.Instance.IsOpendedPopup());

        OpenList().Find(static row => row.specEpisodeData.prob_id == Sink)!.Pay();

        // The wait ends at the first frame with input. If the closed present had switched touches
        // on too early, the menu of looks wouldn't be there yet and the next check would fail.
        WaitUntil(static () => Lobby.HasInput);
        Assert.NotNull(Scenes.Find<UIIconSelectMenu>());
    }

    /// <summary>Some jobs just play a scene. They have a row and a price like any other, but build nothing.</summary>
    [Fact]
    public void AJobCanBeASceneAlone()
    {
        Enter(Player(1, Stove));
        var job = SpecDataManager.Instance.GetEpisodeJobSpec(1, Sink)!;
        (job.prob_id, job.type) = (50, nameof(EpisodeJobType.Dialog));
        // The row was changed in place, so the jobs are read again before the list is opened.
        Jobs.GetJobData();
        var line = Line(1, "Who has the ladder?");
        line.prob_id = 50;
        SpecDataManager.Instance.specData.dialog = [line];
        PlayerDataManager.dialogAutoStep = 1;
        int stars = PlayerDataManager.Star;

        OpenList().Find(static row => row.specEpisodeData.prob_id == 50)!.Pay();
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupDialog scene
            && scene.Object.GetAll<Label>().Exists(static label => label.IsRunning && label.Text == "Who has the ladder?"));
        // Nobody taps the scene, so it has to end by itself.
        WaitUntil(static () => !Lobby.isBuilding && Lobby.HasInput && !PopupManager.Instance.IsOpendedPopup());
        // The scene costs its stars and counts as the second built job beside the stove.
        Assert.Equal((stars - job.star, 2), (PlayerDataManager.Star, Jobs.BuiltCount));
        Assert.DoesNotContain(Jobs.SearchNextBuildIndex(), static open => open.prob_id == 50);
    }

    static List<ItemJob> OpenList()
    {
        Lobby.OnClickBuildUp();
        Frames(20);
        return PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<ItemJob>().FindAll(static row => row.IsRunning);
    }
}
