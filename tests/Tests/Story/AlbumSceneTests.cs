/*
 * Plays a short photo album scene in its popup, once by answering its question and once by
 * skipping it. Open enters the lobby, swaps the shared album rows for those here and starts the
 * scene with a callback that raises ends. Both tests finish by waiting until ends is 1 and the
 * lobby takes input again, so a closed popup alone is not enough.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>A scene of the photo album, whose lines belong to the third episode. The player is in the first.</summary>
public sealed class AlbumSceneTests : LobbyVisit
{
    const int TimeToRead = 120;

    int ends;

    PopupDialog Open()
    {
        Enter(Player(1, 0));
        // Rows 2 and 3 are answers to question 1, and a spoken line names its answer in
        // a_parent_id. The button "Answer 2" thus stands for row 3 and leads to "With his nose.",
        // then to "Smile!", which belongs to no answer.
        SpecDataManager.Instance.specData.bts =
        [
            Line("Somebody must have held the camera. Who was it?", id: 1),
            new() { group_id = 3, id = 2, q_parent_id = 1, text = "Orvin" }, Line("From his ladder.", answers: 2),
            new() { group_id = 3, id = 3, q_parent_id = 1, text = "Pobble" }, Line("With his nose.", answers: 3),
            Line("Smile!"),
        ];
        var scene = (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
        scene.Init(1, () => ends++, isBts: true);
        return scene;
    }

    [Fact]
    public void ItAsksAndGoesOnWithTheAnswer()
    {
        var scene = Open();
        PlayerDataManager.dialogAutoStep = 1;
        Button? answer = null;
        WaitUntil(() => (answer = scene.Object.GetAll<Button>().Find(static one => one is { Name: "Answer 2", IsRunning: true })) != null);
        Frames(TimeToRead);
        Assert.True(answer!.IsRunning, "the scene plays by itself, but not too fast to read");
        answer.Click();
        WaitUntil(() => Says("With his nose."));
        WaitUntil(() => Says("Smile!"));
        WaitUntil(() => ends == 1 && Lobby.HasInput);

        bool Says(string line) => scene.Object.GetAll<Label>().Exists(label => label.IsRunning && label.Text == line);
    }

    [Fact]
    public void NobodyLeavesItByAccident()
    {
        var scene = Open();
        var hint = scene.Object.GetAll<Label>().Find(static label => label.Term == "Popup_Dialog_Tap")!;
        var words = scene.Object.GetAll<Label>().Find(static label => label.Text.StartsWith("Somebody", StringComparison.Ordinal))!;
        WaitUntil(() => words.VisibleLength > 5);

        Skip();
        // The sentence is still being written here, so an unchanged count after 120 frames shows
        // that the question holds the scene.
        int said = words.VisibleLength;
        Frames(120);
        Assert.Equal((said, false, 0), (words.VisibleLength, hint.Active, ends));
        ((PopupAsk)PopupManager.Instance.GetCurrentPopup()!).SelectNo();
        Frames(2);
        // Two frames may add a few letters, but a jump to the whole sentence would exceed five.
        Assert.InRange(words.VisibleLength, said, said + 5);
        WaitUntil(() => words.VisibleLength > said + 20);

        Skip();
        Play(((PopupAsk)PopupManager.Instance.GetCurrentPopup()!).SelectYes);
        WaitUntil(() => ends == 1 && Lobby.HasInput);
        Assert.Equal((false, 1f), (PopupManager.Instance.IsOpendedPopup(), Time.Scale));

        void Skip() => Play(scene.Object.GetAll<Button>().Find(static button => button.Name == "Skip")!.Click);
    }

    static SpecDialogData Line(string text, int id = 0, int answers = 0)
    {
        // The inherited Line makes a row of step 1, the step that Open starts.
        var line = Line(1, text);
        (line.group_id, line.id, line.a_parent_id) = (3, id, answers);
        return line;
    }
}
