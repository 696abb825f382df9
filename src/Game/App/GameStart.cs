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
        Assets.Add(PopupTemplates.List());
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
            var ready = Run(Prepare());
            yield return Wait.Seconds(TitleSeconds);
            yield return ready;
            yield return Wait.Until(() => Sprites.Ready);
            LevelStart.Open(LevelStart.Reached);
        }

        /// <summary>The tables come first: the player's first gifts and the level are read from them.</summary>
        IEnumerator<Wait> Prepare()
        {
            var tables = SpecDataManager.Instance.LoadInBackground();
            tables.Forget();
            yield return Wait.Until(() => tables.IsCompleted);
            PlayerDataManager.LoadLocalData();
            yield return Run(LevelArt.Prefetch(LevelStart.Reached));
        }
    }
}
