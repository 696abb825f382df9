/*
 * Offers two buttons that play through a room's jobs without the lobby. Build creates the
 * component, connects the buttons and puts them on a canvas above the room. Start has to be
 * pressed first, because it adds the scenes with the job manager, the room and the choice of
 * looks. After that the build button appears, and Update keeps its text and the name of the next
 * job current.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;

namespace Velmorra.Gallery;

/// <summary>The buttons of <see cref="TestScene"/>: one opens the room, the other does the next job in it.</summary>
public sealed class Test : SceneSingleton<Test>, IUpdate
{
    const int OverTheRoom = 5;

    readonly Button BtnStart = new(Look.Green, 240, 92) { Name = "Start", Label = { Text = "Start" }, Anchors = Anchors.Bottom, Y = 90 };
    readonly Button BtnBuild = new(Look.Green, 200, 76) { Name = "Build", Anchors = Anchors.TopRight, X = -112, Y = -50, Active = false };
    readonly Label txtDown = new(Look.Title with { Size = 30 }) { Anchors = Anchors.TopRight, X = -112, Y = -112, Width = 200, Height = 44 };

    Label TxtBtnBuild => BtnBuild.Label;

    public static void Build(SceneObject scene)
    {
        var test = new Test();
        test.BtnStart.Clicked = test.OnPressGameStart;
        test.BtnBuild.Clicked = test.OnPressBuild;
        scene.Components.Add(test);
        scene.Children.Add(new Rect { Components = { new Canvas { SortingOrder = OverTheRoom } }, Children = { test.BtnStart, test.BtnBuild, test.txtDown } });
    }

    public void OnPressGameStart()
    {
        BtnStart.Active = false;
        Engine.Scenes.Add(TestScene.Room);
        Engine.Scenes.Add(TestScene.Looks);
        BtnBuild.Active = true;
    }

    public void SetTextBuildBtn(bool isComplete) => TxtBtnBuild.Text = isComplete ? "Clear" : "Build";

    /// <summary>
    /// Searched anew at each use, so it follows the player's progress. It is null when no job is
    /// left to do.
    /// </summary>
    static SpecEpisodeJobData? Next => EpisodeJobManager.Instance.SearchNextBuildIndex().FirstOrDefault();

    void IUpdate.Update()
    {
        // Before Start is pressed, the room's scene hasn't created its EpisodeJobManager, so
        // nothing here may ask for it.
        if (!BtnBuild.Active) return;
        SetTextBuildBtn(EpisodeJobManager.Instance.IsCheckCompleteEpisode());
        txtDown.Text = Next?.name ?? "";
    }

    /// <summary>Does the next job. If the job has several looks, it is paid once one is chosen, otherwise at once.</summary>
    public void OnPressBuild()
    {
        if (Next is not { } job) return;
        PlayerDataManager.isDialogSkip = false;
        if (!EpisodeRigManager.Instance.HasLooks(job)) EpisodeJobManager.Instance.Pay(job, 0);
        EpisodeJobManager.Instance.OnClickBtnBuild(job);
    }
}
