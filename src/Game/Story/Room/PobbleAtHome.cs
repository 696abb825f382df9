using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Skeletons;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>The dog sits in the room where its skeleton has a place for him. While a scene is played he may be needed there.</summary>
sealed class PobbleAtHome(Skeleton dog) : Component, IUpdate
{
    const float Size = 0.62f, FadeSeconds = 0.2f;

    bool isAway;

    public static Skeleton Build(Skeleton room)
    {
        var dog = new Skeleton("Pobble") { Name = "Pobble", InCanvas = true, Scale = new(Size) };
        dog.Wear("Home");
        dog.Play(0, "Home", loop: true);
        dog.Components.Add(new BoneFollower(room, "Dog"));
        dog.Components.Add(new PobbleAtHome(dog));
        return dog;
    }

    public void Update()
    {
        bool isWanted = PopupManager.Instance.GetCurrentPopup() is PopupDialog;
        if (isWanted == isAway) return;
        isAway = isWanted;
        dog.FadeTo(isAway ? 0 : 1, FadeSeconds).Unscaled();
    }
}
