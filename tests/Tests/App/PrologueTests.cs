/*
 * Checks how long the prologue shows its pictures and that it ends in the lobby. Open registers
 * the real prologue and a bare lobby, starts the scene change and returns once the prologue
 * exists, which may be before the loading screen is gone. Tests then go on frame by frame with
 * Until or Frames.
 */
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.App;

public class PrologueTests : GameTest
{
    static SceneControlManager Manager => SceneControlManager.Instance;

    static ScenePrologue Open()
    {
        Scenes.Register(nameof(E_SCENE.NewIntro), PrologueScene.Build);
        Scenes.Register(nameof(E_SCENE.Lobby), static scene => scene.Components.Add(new SceneClass()));
        Manager.LoadSceneAsync(E_SCENE.NewIntro, LoadingType.Fade_Default, 0, 0);
        Until(static () => Scenes.Find<ScenePrologue>() != null);
        return Scenes.Find<ScenePrologue>()!;
    }

    static void Until(Func<bool> holds)
    {
        // The condition is called once more after the loop, without a new frame. One that counts,
        // as in the picture test, therefore counts its last frame twice.
        for (int frame = 0; frame < 1000 && !holds(); frame++) Frames(1);
        Assert.True(holds());
    }

    /// <summary>A picture that is listed several times in a row is shown that many times as long.</summary>
    [Fact]
    public void EveryPictureStandsForHalfASecondOnceTheLoadingScreenIsGone()
    {
        var prologue = Open();
        var seen = new List<(string? Name, int Frames)>();
        Until(() =>
        {
            if (Manager.IsChanging) Assert.Equal("Prologue_1", prologue.imageCutSceneMain.Sprite?.Name);
            return !Manager.IsChanging;
        });
        Until(() =>
        {
            // Adds a frame to the current entry while the name stays the same, so a picture listed
            // twice in a row gives one entry of about 60 frames.
            string? name = prologue.imageCutSceneMain.Sprite?.Name;
            if (seen.Count > 0 && seen[^1].Name == name) seen[^1] = (name, seen[^1].Frames + 1);
            else seen.Add((name, 1));
            return Manager.IsChanging;
        });

        // Groups by name over the whole list, which matches what was seen only while equal
        // pictures stand next to each other.
        var turns = prologue.cutSceneSprites.GroupBy(picture => picture?.Name).ToList();
        Assert.Equal(turns.Select(turn => turn.Key), seen.Select(picture => picture.Name));
        Assert.All(turns.Zip(seen), pair => Assert.InRange(pair.Second.Frames, 30 * pair.First.Count() - 1, 31 * pair.First.Count() + 1));
        Until(static () => SceneControlManager.IsIn(E_SCENE.Lobby) && !Manager.IsChanging);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    [InlineData(true, 200)]
    public void ItLeadsToTheLobbyWithoutPicturesAndWheneverItIsSkipped(bool skipped, int afterFrames)
    {
        var prologue = Open();
        // Has to happen right after Open, before the pictures begin to run.
        if (!skipped) prologue.cutSceneSprites = [];
        Frames(afterFrames);
        if (skipped) Scenes.Find<Canvas>()!.Object.GetAll<Button>().Single().Click();

        for (int frame = 0; frame < 300; frame++) Frames(1);

        Assert.True(SceneControlManager.IsIn(E_SCENE.Lobby));
        Assert.False(Manager.IsChanging);
    }
}
