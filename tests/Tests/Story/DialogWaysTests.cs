/*
 * Plays calls, questions and chats, and compares what is shown or heard with what the player did.
 * The shared rows hold one scene of each kind under its own step, and a test puts its rows in
 * place of the story before it opens the popup. Depending on the test, buttons are clicked or taps
 * are queued, Frames moves the game on, and the running labels are read. The test of the ringing
 * phone listens to the mixed sound instead.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Input;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>Calls, chats and questions: what is heard depends on what the player does.</summary>
public sealed class DialogWaysTests : LobbyVisit
{
    /// <summary>
    /// The first three are the steps under which the rows are stored and started. MostFrames ends
    /// the loop of a stuck scene, which then fails the comparison of its lines.
    /// </summary>
    const int Call = 1, Question = 2, Chat = 3, MostFrames = 6000;

    /// <summary>
    /// Rows with the same excuse number form one excuse. Each press of "Decline" plays the next
    /// one: first both lines of 7, then the line of 9, and after that the call goes on with
    /// "Hello?". A caller who is answered at once gives no excuse. The list is shared by several
    /// tests, so its rows must not be changed.
    /// </summary>
    static readonly List<SpecDialogData> rows =
    [
        Row(Call, "{phone}"), Row(Call, "{phoneOk}Hello?"), Row(Call, "Bye.{phoneEnd}"),
        Row(Call, "I am busy.", excuse: 7), Row(Call, "Very busy.", excuse: 7), Row(Call, "I am asleep.", excuse: 9),

        Row(Question, "Soup?", id: 21),
        new() { group_id = 1, id = 22, q_parent_id = 21, text = "Yes" }, Row(Question, "With carrots.", answers: 22), Row(Question, "Many carrots.", answers: 22),
        new() { group_id = 1, id = 23, q_parent_id = 21, text = "No" }, Row(Question, "Then bread.", answers: 23),
        Row(Question, "Enjoy."),

        Row(Chat, "Wait, a message."), Row(Chat, "{message}Hi", "Left", "Message"), Row(Chat, "Who is it?", "Right", "Message"),
        Row(Chat, "Guess", "Left", "Message", id: 31),
        new() { group_id = 1, id = 32, q_parent_id = 31, text = "Mom" }, Row(Chat, "Mom!", "Right", "Message", answers: 32),
        Row(Chat, "{messageEnd}", "Left", "Message"), Row(Chat, "Hm."),
    ];

    /// <summary>
    /// Each case lists the buttons that the player presses, and the lines that must appear. Without buttons, the scene plays by
    /// itself.
    /// </summary>
    [Theory]
    [InlineData(Call, "Answer", "Hello?|Bye.")]
    [InlineData(Call, "Decline", "I am busy.|Very busy.|I am asleep.|Hello?|Bye.")]
    [InlineData(Question, "Answer 1", "Soup?|With carrots.|Many carrots.|Enjoy.")]
    [InlineData(Question, "Answer 2", "Soup?|Then bread.|Enjoy.")]
    [InlineData(Chat, "Send,Answer 1", "Wait, a message.|Hi|Who is it?|Guess|Mom!|Hm.")]
    [InlineData(Question, "", "Soup?|With carrots.|Many carrots.|Enjoy.")]
    [InlineData(Chat, "", "Wait, a message.|Hi|Who is it?|Guess|Mom!|Hm.")]
    public void TheSceneFollowsThePlayer(int scene, string buttons, string heard)
    {
        Enter(Player(1, 0));
        Picture.IsOn = false;
        SpecDataManager.Instance.specData.dialog = rows;
        // The speed at which a scene plays by itself (0 waits for taps), and the frame at which a popup covers it for a while (-1
        // for none).
        (int Auto, int CoveredAt)[] ways = buttons == "" ? [(1, -1), (2, -1)] : [(0, -1), (1, -1), (2, -1), (0, 6), (0, 41), (0, 61)];
        foreach (var (auto, coveredAt) in ways)
        {
            PlayerDataManager.dialogAutoStep = auto;
            // The counter and the list of lines start anew for each way, since every way plays the
            // whole scene again.
            int ends = 0;
            var popup = (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
            popup.Init(scene, () => ends++);
            var said = new List<string>();
            for (int frame = 0; frame < MostFrames && ends == 0; frame++)
            {
                if (frame == coveredAt) PopupManager.Instance.Open(E_Popup.PopupNotice);
                // The notice covers the scene for 40 frames. Without the check for -1, the sum
                // would be 39, and the scene itself would be closed at that frame.
                if (frame == coveredAt + 40 && coveredAt >= 0) PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
                // Buttons and taps are used only while the scene is on top, so that they can't
                // dismiss the notice that covers it.
                if (frame % 5 == 0 && buttons != "" && PopupManager.Instance.GetCurrentPopup() == popup)
                {
                    foreach (string name in buttons.Split(','))
                        popup.Object.GetAll<Button>().Find(button => button.Name == name && button.IsRunning)?.Click();
                    InputQueue.Press(360, 700);
                    InputQueue.Release(360, 700);
                }
                Frames(1);
                // Labels also show names and buttons, so only the lines of the case are noted,
                // each once and in the order of their first appearance. The joined text therefore
                // checks that none is absent or out of order.
                foreach (var label in popup.Object.GetAll<Label>())
                    if (label.IsRunning && heard.Split('|').Contains(label.Text) && !said.Contains(label.Text)) said.Add(label.Text);
            }
            // The popup gets time to close and to give the input back. A second report of the end
            // in these frames would also be counted.
            Frames(90);
            Assert.Equal(heard, string.Join('|', said));
            Assert.Equal((1, true, false, 1f), (ends, Lobby.HasInput, PopupManager.Instance.IsOpendedPopup(), Time.Scale));
        }
    }

    /// <summary>The dots that announce a message take 0.7 s.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATapShowsAMessageBeforeItsDotsAreOver(bool isTapped)
    {
        Enter(Player(1, 0));
        SpecDataManager.Instance.specData.dialog = [Row(Chat, "{message}Hi", "Left", "Message"), Row(Chat, "{messageEnd}", "Left", "Message")];
        var popup = (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
        popup.Init(Chat);
        WaitUntil(() => Shows("..."));
        if (isTapped) InputQueue.Press(360, 700);
        Frames(5);
        // Five frames are too few for the dots to run out, so "Hi" can be there only because of
        // the tap.
        Assert.Equal((isTapped, !isTapped), (Shows("Hi"), Shows("...")));
        WaitUntil(() => Shows("Hi"));

        bool Shows(string text) => popup.Object.GetAll<Label>().Exists(label => label.IsRunning && label.Text == text);
    }

    /// <summary>An author tries out a scene: what is said before and after a build plays in a row.</summary>
    [Fact]
    public void ASceneIsTriedOutAsAWhole()
    {
        Enter(Player(1, 0));
        var before = Row(Call, "Where is the hammer?");
        // This marks the row as spoken before a build, while the second keeps AfterBuild from Row.
        // Both must appear although nothing is built here.
        before.pre_prob_id = 3;
        SpecDataManager.Instance.specData.dialog = [before, Row(Call, "Here!")];
        // Row puts its lines into episode 1, so they are moved to the one that testEpi names. They
        // were made in this test, which leaves the shared rows as they are.
        SpecDataManager.Instance.specData.dialog.ForEach(static row => row.group_id = 4);
        PlayerDataManager.dialogAutoStep = 1;
        var popup = (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
        popup.Init(Call, testEpi: 4);
        foreach (string line in (string[])["Where is the hammer?", "Here!"])
            WaitUntil(() => popup.Object.GetAll<Label>().Exists(label => label.IsRunning && label.Text == line));
    }

    /// <summary>
    /// The phone must ring until the player answers or skips the call, or until a new login closes all popups. One ring takes a
    /// second.
    /// </summary>
    [Theory]
    [InlineData("Answer")]
    [InlineData("Skip")]
    [InlineData("login")]
    public async Task ItRingsUntilSomebodyCares(string end)
    {
        Enter(Player(1, 0));
        SpecDataManager.Instance.specData.dialog = rows;
        var folder = Directory.CreateTempSubdirectory("velmorra-ring");
        await File.WriteAllTextAsync(Path.Combine(folder.FullName, "a.txt"), "sound dl_phone_ring\n  tone sine 400 hold 900 decay 50\n");
        await Audio.Load(folder.FullName);
        // The folder may go only after the awaited load, which reads the tone from it.
        folder.Delete(recursive: true);
        ((PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog)).Init(Call);
        for (int ring = 0; ring < 5; ring++)
        {
            // Looks for a ring in slices of 0.02 s, then lets 2 s of sound pass. That is longer
            // than one ring, so the next find must be a new one.
            WaitUntil(() => Loudest(0.02f) > 0.01f);
            Loudest(2);
        }

        // The end must come while the phone is ringing, or the silence afterwards could be a mere
        // pause.
        WaitUntil(() => Loudest(0.02f) > 0.01f);
        if (end == "login") PopupManager.Instance.DeleteAllPopup();
        else PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(button => button.Name == end)!.Click();
        Frames(2);
        // Throws away the rest of the ring that was cut off. The 600 frames that follow give the
        // scene time to start another, which the last second of sound would reveal.
        Loudest(0.1f);
        Frames(600);
        Assert.Equal(0, Loudest(1), 0.001f);
    }

    /// <summary>
    /// Returns the highest amplitude, from 0 for silence. One second takes 48000 samples for each
    /// of two channels, so 96000 floats. Mixing also moves the sound on, which is why some callers
    /// ignore the result.
    /// </summary>
    static float Loudest(float seconds)
    {
        var heard = new float[(int)(seconds * 48000) * 2];
        Audio.Mix(heard);
        return heard.Max(Math.Abs);
    }

    /// <summary>
    /// With the defaults, a row is a plain line of episode 1, spoken after a build: 0 means no
    /// question, no answer and no excuse.
    /// </summary>
    static SpecDialogData Row(int step, string text, string pos = "Left", string type = "Basic", int id = 0, int answers = 0, int excuse = 0) => new()
    {
        group_id = 1, step = step, id = id, text = text, pos = pos, sb_type = "Basic", dialog_type = type, talker_name = "Vexa", nickname = "Somebody",
        show_charcter_name = "Vexa", cha_anim = "Basic", a_parent_id = answers, close_phone_desc = excuse, pre_prob_id = SpecDialogData.AfterBuild,
    };
}
