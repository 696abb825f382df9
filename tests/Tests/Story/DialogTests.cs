using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Input;
using Velmorra.Engine.Regional;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>Scenes of the story in the lobby, by players of all kinds.</summary>
public sealed class DialogTests : LobbyVisit
{
    const int MostFrames = 4000;

    readonly Random random = new(7);
    int ends;

    [Fact]
    public void EverySceneEndsOnceHoweverItIsPlayed()
    {
        Enter(Player(1, 0, 1));
        Picture.IsOn = false;
        var scenes = SpecDataManager.Instance.specData.dialog!.GroupBy(row => (row.group_id, row.step)).ToList();
        foreach (var scene in scenes)
        {
            var (episode, step) = scene.Key;
            bool isIntro = scene.First().prob_id == -1;
            Play(() => Tap(0.1));
            Play(() => { }, auto: 1);
            foreach (string language in (string[])["ko", "ja", "de", "en"])
            {
                SystemLanguage.Use(language);
                Play(() => Tap(0.1), auto: 2);
            }
            for (int row = 0; row < scene.Count(); row++)
            {
                int frames = row * 80 + random.Next(80);
                Play(() =>
                {
                    if (frames-- == 0) Press("Skip");
                }, auto: 1);
            }

            void Play(Action act, int auto = 0) => PlayScene(popup => popup.Init(step, Count, isInit: isIntro, currentEpisode: episode), act, auto);
        }
    }

    [Fact]
    public void ABuildInTheMiddleIsWaitedForAndABrokenLineEndsTheScene()
    {
        Enter(Player(1));
        Picture.IsOn = false;
        SpecDataManager.Instance.specData.dialog =
        [
            Line(1, "Look at this mess.{image}"), Line(1, "{prob_0}"), Line(1, "Much better."),
            Line(2, "Fine."), Line(2, "Not fine.", pos: "Above"), Line(2, "Never heard."),
        ];
        Room.ChangeProbSkin("LV00_01");
        int longest = PlayScene(popup => popup.Init(1, Count), () => { }, auto: 1);
        Assert.True(longest > 240, $"the build takes longer than {longest} frames");
        PlayScene(popup => popup.Init(2, Count), () => { }, auto: 1);
        PlayScene(popup => popup.Init(3, Count), () => { });
    }

    /// <summary>The build that follows keeps the speed; a login that clears the screen doesn't.</summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 1)]
    public void TheSpeedAfterASceneBeforeABuild(bool isCleared, float speed)
    {
        Enter(Player(1, 0));
        SpecDataManager.Instance.specData.dialog = [Line(1, "Where is the hammer?", before: 1)];
        PlayerDataManager.dialogAutoStep = 2;
        ((PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog)).Init(1, Count, isPre: true);
        Frames(2);
        Assert.Equal(5, Time.Scale);
        if (isCleared) PopupManager.Instance.DeleteAllPopup();
        else WaitUntil(() => ends > 0);
        Frames(2);
        Assert.Equal((speed, isCleared ? 0 : 1), (Time.Scale, ends));
    }

    /// <summary>Opens a scene and acts in each frame until it is over, and its end told. Gives the frames that it took.</summary>
    int PlayScene(Action<PopupDialog> begin, Action act, int auto = 0)
    {
        ends = 0;
        PlayerDataManager.dialogAutoStep = auto;
        begin((PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog));
        int frames = 0;
        for (; frames < MostFrames && ends == 0; frames++)
        {
            act();
            Frames(1);
            if (frames % 20 == 0) EveryTextFits();
        }
        Frames(30);
        Assert.Equal((1, true, false, false, 1f), (ends, Lobby.HasInput, Lobby.isBuilding, PopupManager.Instance.IsOpendedPopup(), Time.Scale));
        return frames;
    }

    static void EveryTextFits()
    {
        foreach (var label in PopupManager.Instance.GetCurrentPopup()?.Object.GetAll<Label>() ?? [])
            Assert.True(!label.IsRich || label.TextSize.Y <= label.Height, label.Text);
    }

    void Count() => ends++;

    void Tap(double chance)
    {
        if (random.NextDouble() >= chance) return;
        InputQueue.Press(360, 900);
        InputQueue.Release(360, 900);
    }

    static void Press(string button) =>
        PopupManager.Instance.GetCurrentPopup()?.Object.GetAll<Button>().Find(one => one.Name == button)?.Click();

    static SpecDialogData Line(int step, string text, string pos = "Left", int before = SpecDialogData.AfterBuild) => new()
    {
        group_id = 1, step = step, text = text, pos = pos, pre_prob_id = before, talker_name = "Vexa", show_charcter_name = "Vexa", cha_anim = "Basic",
        sb_type = "Basic", dialog_type = "Basic",
    };
}
