using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>
/// The dog sits in the room where its skeleton has a place for him. He moves back when something is built, and leaves while a
/// scene is played, where he may be needed, and while looks are chosen, whose panel would leave the top of his head.
/// </summary>
sealed class PobbleAtHome(Skeleton dog, Rect looks) : Component, IUpdate
{
    const float Size = 0.62f, Back = -84, MoveSeconds = 0.3f;

    bool isBack, isAway;

    public static Rect Build(Skeleton room, Rect looks)
    {
        var dog = new Skeleton("Pobble") { InCanvas = true, Scale = new(Size) };
        dog.Wear("Home");
        dog.Play(0, "Home", loop: true);
        return new() { Name = "Pobble", Components = { new BoneFollower(room, "Dog"), new PobbleAtHome(dog, looks) }, Children = { dog } };
    }

    public void Update()
    {
        bool isBuilding = UIManagerLobby.IsLive && UIManagerLobby.Instance.isBuilding, isHidden = looks.Active || PopupManager.Instance.GetCurrentPopup() is PopupDialog;
        if (isBack != isBuilding) dog.MoveYTo((isBack = isBuilding) ? Back : 0, MoveSeconds);
        if (isAway != isHidden) dog.FadeTo((isAway = isHidden) ? 0 : 1, MoveSeconds).Unscaled();
    }
}
