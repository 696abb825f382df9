using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;

namespace Velmorra.App;

/// <summary>From the start of the program to the first level.</summary>
public static class GameStart
{
    public static void Open()
    {
        var running = new RunningGame();
        Assets.Add(new PopupList());
        PlayerNeeds.Device = running;
        PlayerNeeds.Screens = running;
        LocalUserDataManager.LoadLocalUserData();
        Scenes.Persistent.Children.Add(new SceneObject("Sounds") { Components = { new SoundMaking() } });
        Button.AnyClicked = _ => Audio.Play("button_click");
        Scenes.Register(WelcomeScene.Name, scene =>
        {
            WelcomeScene.Build(scene);
            scene.Children.Add(new SceneObject { Components = { new Onwards() } });
        });
        Scenes.Load(WelcomeScene.Name);
    }

    /// <summary>The title stays for a moment, then the level begins that the player has reached.</summary>
    sealed class Onwards : Component, IStart
    {
        const float TitleSeconds = 2.2f;

        public void Start() => Run(GoOn());

        IEnumerator<Wait> GoOn()
        {
            yield return Wait.NextFrame;
            var art = Run(LevelArt.Prefetch(LevelStart.Reached));
            var tables = Task.Run(SpecDataManager.Instance.LoadLocalSpecData);
            tables.Forget();
            yield return Wait.Seconds(TitleSeconds);
            yield return Wait.For(art);
            yield return Wait.Until(() => tables.IsCompleted);
            PlayerDataManager.LoadLocalData();
            yield return Wait.Until(() => Sprites.Ready);
            LevelStart.Open(LevelStart.Reached);
        }
    }
}
