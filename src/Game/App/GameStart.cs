using Velmorra.Analytics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.Shop;
using Velmorra.Story;
using Velmorra.Teams;
using Velmorra.UI;

namespace Velmorra.App;

/// <summary>Puts the game together and shows its first scene.</summary>
public static class GameStart
{
    /// <param name="server">The address of the game server, once it is known; null for none.</param>
    public static void Open(Task<Uri?> server)
    {
        ServerAddress.Use(server);
        ServerLinks.Fill();
        StorePage.Address = GameSettings.Current.storePage;
        PlayerNeeds.Calendar = new PlayerCalendar();
        var reports = new GameReports();
        PlayerNeeds.Reports = reports;
        NetNeeds.Witness = reports;
        NetNeeds.Accounts = new Accounts();
        LobbyNeeds.Fill();
        StoryStart.Fill();
        ShopStart.Fill();
        EventsStart.Fill();
        TeamsStart.Fill();
        VelmoEvent.AppEventInitialize();
        AppEventDataManager.LoadData();
        Assets.Add(PopupTemplates.List());
        LocalUserDataManager.LoadLocalUserData();
        Audio.MusicOf = MusicOfPlace.Find;
        Button.AnyPressed = static button => { if (button.IsSound) Audio.Play("button_click"); };
        Button.AnyReleased = static _ => Haptics.Play(Haptic.UiInteraction);
        Scenes.Register(FirstLoadScene.Name, scene =>
        {
            FirstLoadScene.Build(scene);
            scene.Components.Add(new SceneFirstLoad());
            scene.Children.Add(new SceneObject("Game")
            {
                Tag = FirstLoadGame.Tag,
                Components = { new FirstLoadGame(), new DontDestoryObject(), new FileNotice() },
            });
        });
        Scenes.Register(nameof(E_SCENE.NewIntro), PrologueScene.Build);
        Scenes.Register(nameof(E_SCENE.Lobby), LobbyScene.Build);
        Scenes.Register(nameof(E_SCENE.Game), LevelScene.Build);
        Scenes.Register(nameof(E_SCENE.Game_TimeLimit), SceneGameTimeLimit.Build);
        Scenes.Load(FirstLoadScene.Name);
        TitlePicture.Prefetch();
    }

    /// <summary>
    /// While the title shows, prepares what later screens need: sounds, the sizes of pictures, and compiled code. Only a game
    /// with a window and a player needs this.
    /// </summary>
    public static void MakeReady()
    {
        Sprites.MeasureAll().Forget();
        Scenes.Persistent.Children.Add(new SceneObject("Making") { Components = { new SoundMaking(), new CodeMaking() } });
    }
}
