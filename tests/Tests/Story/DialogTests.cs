using System.Text.RegularExpressions;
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
    readonly HashSet<string> heard = [];
    int ends;

    /// <summary>
    /// Plays each scene in several languages, each time with another kind of player. Then skips the scene after each of its lines.
    /// The scene must report its end exactly once.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void EverySceneEndsOnceHoweverItIsPlayed(int episode)
    {
        (string Language, int Auto, string[] Buttons)[] players =
            [("ko", 0, ["Decline", "Answer 1", "Send"]), ("ja", 1, ["Answer", "Answer 2"]), ("de", 2, ["Decline"]), ("en", 0, ["Answer", "Answer 2", "Send"])];
        Enter(Player(episode, 0));
        Picture.IsOn = false;
        foreach (var scene in SpecDataManager.Instance.specData.dialog!.Where(row => row.group_id == episode).GroupBy(row => row.step))
        {
            foreach (var (language, auto, buttons) in players) Play(scene.First(), language, auto, buttons);
            for (int lines = 1; lines <= scene.Count(); lines++) Play(scene.First(), "en", 2, ["Answer"], skipAfter: lines);
        }
        foreach (var scene in SpecDataManager.Instance.specData.interaction!.Where(row => row.group_id == episode).GroupBy(row => row.step))
            foreach (var (language, auto, buttons) in players)
            {
                SystemLanguage.Use(language);
                PlayScene(popup => popup.Init(scene.Key, Count, isInteraction: true, currentEpisode: episode), () => Press(buttons, auto), auto);
            }
    }

    /// <summary>
    /// Plays a scene as the lobby opens it. If the scene leads to a build, the build and the lines after it are played too.
    /// </summary>
    void Play(SpecDialogData first, string language, int auto, string[] buttons, int skipAfter = int.MaxValue)
    {
        SystemLanguage.Use(language);
        bool isPre = first.pre_prob_id != SpecDialogData.AfterBuild;
        PlayScene(popup => popup.Init(first.step, isPre ? Build : Count, isInit: first.prob_id == -1, isPre: isPre, currentEpisode: first.group_id), () =>
        {
            Press(buttons, auto);
            if (heard.Count >= skipAfter) Press("Skip");
        }, auto);
        var last = SpecDataManager.Instance.GetDialogSpecList(first.group_id, first.step).FindLast(row => row.key != 0)!;
        if (skipAfter == int.MaxValue) Assert.Contains(Regex.Replace(SpecDataManager.Instance.GetLangValue(last.key), "{.*?}", ""), heard);

        void Build()
        {
            Count();
            Room.Build(first.prob_id, 0);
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

    /// <summary>
    /// The name stands below the figure that speaks, and doesn't depend on the side that the line names: the second of three
    /// figures has its name in the middle.
    /// </summary>
    [Fact]
    public void TheNameStandsBelowWhoSpeaks()
    {
        Enter(Player(1, 0));
        string[] cast = ["Vexa", "Pobble", "Orvin"];
        SpecDataManager.Instance.specData.dialog = [.. cast.Select(who =>
        {
            var line = Line(1, "Who, me?");
            (line.talker_name, line.show_charcter_name, line.cha_anim) = (who, "Vexa_Pobble_Orvin_None", "Basic_Basic_Basic_Basic");
            return line;
        })];
        var places = new Dictionary<string, float>();
        PlayScene(popup => popup.Init(1, Count), () =>
        {
            foreach (var label in PopupManager.Instance.GetCurrentPopup()?.Object.GetAll<Label>() ?? [])
                if (label.IsRunning && cast.Contains(label.Text)) places[label.Text] = label.Parent!.X;
        }, auto: 1);
        Assert.True(places["Vexa"] < -100 && Math.Abs(places["Pobble"]) < 50 && places["Orvin"] > 100, string.Join(", ", places));
    }

    /// <summary>
    /// The player has sped up a scene. The build after the scene keeps the speed. A new login closes all popups, and must reset the
    /// speed.
    /// </summary>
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

    /// <summary>The player presses the scene's skip button. The press must not bring the next line of the scene as well.</summary>
    [Fact]
    public void APressOnAButtonSpeaksToTheButton()
    {
        Enter(Player(1, 0));
        SpecDataManager.Instance.specData.dialog = [Line(1, "Stay here."), Line(1, "Go on.")];
        PlayerDataManager.dialogAutoStep = 0;
        var popup = (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
        popup.Init(1, Count);
        Frames(240);
        var skip = popup.Object.GetAll<Button>().Find(static button => button.Name == "Skip")!;
        var place = skip.ToScreen(skip.Corner + skip.Size / 2);
        InputQueue.Press(place.X, place.Y);
        // On a slow machine, the hand may be elsewhere by the end of the frame.
        InputQueue.MoveTo(360, 700);
        Frames(60);
        Listen();
        Assert.Equal((true, false, 0), (heard.Contains("Stay here."), heard.Contains("Go on."), ends));
        InputQueue.Release(place.X, place.Y);
        WaitUntil(() => ends > 0);
    }

    /// <summary>
    /// Opens a scene and acts in each frame until the scene is over and has reported its end. Returns how many frames it took.
    /// </summary>
    int PlayScene(Action<PopupDialog> begin, Action act, int auto = 0)
    {
        ends = 0;
        heard.Clear();
        PlayerDataManager.dialogAutoStep = auto;
        begin((PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog));
        int frames = 0;
        for (; frames < MostFrames && (ends == 0 || PopupManager.Instance.IsOpendedPopup() || !Lobby.HasInput); frames++)
        {
            act();
            Frames(1);
            Listen();
        }
        Frames(30);
        Assert.Equal((1, true, false, false, 1f), (ends, Lobby.HasInput, Lobby.isBuilding, PopupManager.Instance.IsOpendedPopup(), Time.Scale));
        return frames;
    }

    /// <summary>Notes all texts in view. Each must fit its bubble.</summary>
    void Listen()
    {
        foreach (var label in PopupManager.Instance.GetCurrentPopup()?.Object.GetAll<Label>() ?? [])
            if ((label.IsRich || label.FitsText) && label.IsRunning && heard.Add(label.Text)) Assert.True(label.TextSize.Y <= label.Height, label.Text);
    }

    void Count() => ends++;

    void Press(string[] buttons, int auto)
    {
        foreach (string button in buttons) Press(button);
        if (auto > 0 || random.Next(8) > 0) return;
        InputQueue.Press(360, 900);
        InputQueue.Release(360, 900);
    }

    static void Press(string button) =>
        PopupManager.Instance.GetCurrentPopup()?.Object.GetAll<Button>().Find(one => one.Name == button && one.IsRunning)?.Click();
}
