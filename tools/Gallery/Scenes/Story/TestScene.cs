using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;

namespace Velmorra.Gallery;

/// <summary>
/// A room of the house without the lobby around it. The lobby's controller exists, but isn't started. The room with its jobs
/// and the choice of looks are scenes of their own, which are added to this one.
/// </summary>
public sealed class TestScene : SceneSingleton<TestScene>
{
    public const string Room = nameof(E_SCENE.LobbySubEpisodeRoom), Looks = nameof(E_SCENE.LobbySubEpisodeSalon);

    public Camera uiCamera { get; } = new() { Name = "UICamera", LayerMask = Layers.Mask(Layers.Default) };

    /// <summary>Opens this scene from the gallery, for a player with this record.</summary>
    /// <param name="fill">Adds what else the scene is to hold.</param>
    public static SceneObject Open(UserData player, Action<SceneObject> fill)
    {
        SamplePlayer.ReadTables();
        SamplePlayer.Enter(player);
        Assets.Add(PopupTemplates.List());
        StoryStart.Fill();
        Engine.Scenes.Register(Room, BuildRoom);
        Engine.Scenes.Register(Looks, static scene => scene.Children.Add(new Rect { Components = { new Canvas() }, Children = { UIIconSelectMenu.Build() } }));
        Engine.Scenes.Register(nameof(E_SCENE.TestScene), scene =>
        {
            var test = new TestScene();
            scene.Components.Add(new SceneClass());
            scene.Components.Add(new UIManagerLobby());
            scene.Components.Add(test);
            scene.Children.Add(test.uiCamera);
            fill(scene);
        });
        Engine.Scenes.Load(nameof(E_SCENE.TestScene));
        return new SceneObject();
    }

    static void BuildRoom(SceneObject scene)
    {
        scene.Components.Add(new EpisodeJobManager());
        scene.Components.Add(new Drawing());
        scene.Children.Add(new Rect { Components = { new Canvas() }, Children = { BaseRigManager.Build(new EpisodeRigManager()) } });
    }

    sealed class Drawing : Component, IStart
    {
        public void Start()
        {
            EpisodeJobManager.Instance.Init();
            EpisodeJobManager.Instance.GetEpisodeData(PlayerDataManager.GetEpisodeListData()).Forget();
        }
    }
}
