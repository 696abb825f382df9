using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>
/// Pobble, the dog, sits in the lobby's room with his paws on the progress bar. He moves back while something is built. He is hidden during
/// scenes, because he may appear in them. He is also hidden where the menu of looks or the ribbon of a finished room would cover half of
/// him, and until the replay of that room has ended.
/// </summary>
sealed class PobbleAtHome(Skeleton dog, Rect looks, Rect window, Rect floor) : Component, ILateUpdate
{
    const float Size = 0.56f, Back = -84, MoveSeconds = 0.3f, Extent = 800, PawX = 44;

    readonly Rect paws = new() { Name = "Paws", Active = false, Children = { new Image("Pobble_Paw") { X = -PawX }, new Image("Pobble_Paw") { X = PawX } } };

    bool isBack, isAway;

    public static Rect Build(Skeleton room, Rect looks)
    {
        var dog = new Skeleton("Pobble") { InCanvas = true, StandsIn = room, Scale = new(Size) };
        dog.Wear("Home");
        dog.Play(0, "Home", loop: true);
        var floor = new Rect { Anchors = Anchors.Bottom, Children = { dog } };
        var window = new Rect(2 * Extent, 2 * Extent) { Pivot = new(0.5f, 0), Components = { new ClipArea() }, Children = { floor } };
        var pobble = new Rect { Name = "Pobble", Components = { new BoneFollower(room, "Dog"), new PobbleAtHome(dog, looks, window, floor) }, Children = { window } };
        // A popup hides the progress bar. The dog must be hidden too, because his lower half is cut off.
        BehindPopups.Add(pobble);
        return pobble;
    }

    public void LateUpdate()
    {
        HideBehindBar();
        bool isBuilding = UIManagerLobby.IsLive && UIManagerLobby.Instance.isBuilding,
            isHidden = looks.Active || PopupManager.Instance.GetCurrentPopup() is PopupDialog
                || EpisodeJobManager.IsLive && EpisodeJobManager.Instance.IsCelebrating;
        if (isBack != isBuilding) dog.MoveYTo((isBack = isBuilding) ? Back : 0, MoveSeconds);
        if (isAway != isHidden) dog.FadeTo((isAway = isHidden) ? 0 : 1, MoveSeconds).Unscaled();
        if (paws.Active == (isBuilding || isHidden)) ShowPaws(!paws.Active);
    }

    void ShowPaws(bool isOnBar)
    {
        paws.Active = isOnBar;
        if (isOnBar) paws.PopIn(0.5f, MoveSeconds);
    }

    /// <summary>
    /// Cuts the dog off at the lobby's progress bar. Otherwise he would show again below it, between the bar and the buttons.
    /// </summary>
    void HideBehindBar()
    {
        float cut = -Extent;
        if (UIManagerLobby.IsLive && UIManagerLobby.Instance.progress is { IsRunning: true } bar)
        {
            cut = Math.Max(cut, MathF.Round(((Rect)Object).FromScreen(bar.ToScreen(default)).Y));
            if (paws.Parent != bar.Rim) bar.Rim.Children.Add(paws);
            paws.X = MathF.Round(bar.Rim.FromScreen(((Rect)Object).ToScreen(default)).X);
        }
        if (window.Y == cut) return;
        (window.Y, floor.Y) = (cut, -cut);
    }
}
