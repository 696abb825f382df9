using System.Numerics;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Tools;
using static Module_3Match.InGameManager;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Plays the whole game by touch, like a curious player who wants to get on. Prefers levels and jobs, and now and then tries
/// something else. Leaves popups by their buttons, the dark area beside them, or the back key.
/// </summary>
sealed class Wanderer(Random chance)
{
    const float Pause = 0.35f, Break = 5, Calm = 3;

    readonly Dictionary<string, int> pressed = [];
    float next, lastTouch;
    Popup? popup;
    TextField? filled;
    int taps;

    /// <summary>The last touches and keys, which explain how a fault came about.</summary>
    public Queue<string> Deeds { get; } = [];

    /// <summary>Whether anything on the screen reacts to a tap.</summary>
    public bool HasTargets { get; private set; } = true;

    /// <summary>Whether the last touch is long enough ago for its effects to have ended.</summary>
    public bool IsResting => Time.UnscaledNow - lastTouch > Calm;

    /// <summary>Called for each frame.</summary>
    public void Play()
    {
        if (Time.UnscaledNow < next) return;
        lastTouch = Time.UnscaledNow;
        next = Time.UnscaledNow + (chance.Next(60) == 0 ? Break : Pause * (0.7f + 0.6f * chance.NextSingle()));
        HasTargets = true;
        if (IsAtBoard)
        {
            PlayBoard();
            return;
        }
        var top = PopupManager.IsLive ? PopupManager.Instance.GetCurrentPopup() : null;
        if (top != popup) (popup, taps, filled) = (top, 0, null);
        var targets = Finger.Targets();
        HasTargets = targets.Count > 0;
        if (TextField.Focused is { } field && field != filled) Do("type", () =>
        {
            filled = field;
            Finger.Type(chance.Next(2) == 0 ? "Vexa" : $"Nelo{chance.Next(999)}");
        });
        else if (top != null && ++taps > 4 && chance.Next(8) == 0) Do($"back key in {top.type}", () => InputQueue.Tap(Key.Escape));
        else if (chance.Next(25) == 0) Swipe();
        else if (targets.Count == 0 || top != null && chance.Next(8) == 0) TapAnywhere();
        else if (Choose(targets) is { } target) Press(target);
    }

    public static bool IsAtBoard => InGameManager.IsLive && SceneControlManager.IsIn(E_SCENE.Game) && !SceneControlManager.Instance.IsChanging
        && InGameManager.Instance.state == GameState.Play && !PopupManager.Instance.IsOpendedPopup() && !SystemDialog.IsUp;

    /// <summary>Whether a booster was chosen and waits for its cell.</summary>
    static bool IsChoosing => Scenes.Active.GetDown<BoosterControllerUI>() != null;

    /// <summary>
    /// Chooses at random what to press next. Each press makes a button less likely, except for the buttons that lead on in the
    /// game.
    /// </summary>
    Target? Choose(List<Target> targets)
    {
        var weights = targets.ConvertAll(Weight);
        double at = chance.NextDouble() * weights.Sum();
        for (int i = 0; i < targets.Count; i++)
            if ((at -= weights[i]) < 0) return targets[i];
        return null;
    }

    double Weight(Target target)
    {
        string path = target.Path;
        if (path.EndsWith("Pop_AccountDeletion_Next", StringComparison.Ordinal) || IsOthersAccount(target.Thing)) return 0;
        double weight = TeamDraws.Of(target) / (1 + pressed.GetValueOrDefault(path));
        if (PopupManager.Instance.IsOpendedPopup() || SystemDialog.IsUp)
            return target.Thing is Button { Skin: var skin } && skin == Look.Green ? weight + 1 : weight + 0.15;
        if (HasTickets && (path.EndsWith("Lobby_Tab_Episodes", StringComparison.Ordinal) || path.Contains("Album_Tab", StringComparison.Ordinal))) return 2;
        if (HasTickets && path.EndsWith("Album_Button_Draw", StringComparison.Ordinal)) return 30;
        if (path.Contains("/Play/", StringComparison.Ordinal)) return PlayerDataManager.CanPlayLevel() ? 10 : 0.2;
        if (path.EndsWith("/Build", StringComparison.Ordinal)) return HomeNeeds.Story.CheckNoti() > 0 || HomeNeeds.Story.IsCheckCompleteEpisode() ? 20 : 0.5;
        return weight;
    }

    /// <summary>
    /// Whether a button would log in to another player's game. The button for the second kind of account does so too, unless the
    /// player is logged in with the first kind. Then it only adds the second account to this player.
    /// </summary>
    static bool IsOthersAccount(SceneObject? thing) => thing is Button { Label.Text: "Tomas Brandt" or "Mei Sato" or "Iris Okoro" }
        || thing is Button { Label.Term: "Setting_Apple_Login" } && LoginAccount.Proven?.Platform != LoginAccount.Facebook;

    static bool HasTickets => PlayerDataManager.GetItemCount(ItemType.photo_album_ticket) > 0;

    void Press(Target target)
    {
        pressed[target.Path] = pressed.GetValueOrDefault(target.Path) + 1;
        Tap(target.Place, target.Path);
    }

    Vector2 Anywhere => Screen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());

    void TapAnywhere()
    {
        var place = Anywhere;
        if (!IsOthersAccount(Finger.At(place))) Tap(place, "anywhere");
    }

    /// <summary>Turns pages and moves lists, where there are any.</summary>
    void Swipe()
    {
        Vector2 from = Anywhere, to = chance.Next(2) == 0 ? Anywhere with { Y = from.Y } : Anywhere with { X = from.X };
        Do($"swipe from {from:0} to {to:0}", () => Finger.Drag(from, to));
    }

    void Tap(Vector2 place, string what) => Do($"tap {what}", () => Finger.Tap(place));

    void Do(string deed, Action act)
    {
        Deeds.Enqueue($"{PlayerNeeds.Clock.GetUtcNow():HH:mm:ss.f} {deed}");
        if (Deeds.Count > 100) Deeds.Dequeue();
        act();
    }

    void PlayBoard()
    {
        var board = BoardManager.Instance;
        if (InGameManager.Instance.TutorialAssistant is { IsActive: true } lesson) Obey(lesson);
        else if (IsChoosing || HeadlessLevel.Rests && chance.Next(60) == 0) UseHud(board.slotList[chance.Next(board.slotList.Count)]);
        else if (HeadlessLevel.Rests && CasualMove.Find() is var (from, to)) Do($"move {from.index} {to.index}", () => Finger.Drag(Place(from), Place(to)));
    }

    /// <summary>
    /// Presses a button beside the board, such as a booster or the pause, or taps the cell on which a chosen booster is to be used.
    /// </summary>
    void UseHud(SlotObject cell)
    {
        if (Choose(Finger.Targets()) is { } target && (!IsChoosing || chance.Next(4) == 0)) Press(target);
        else Tap(Place(cell), $"cell {cell.index}");
    }

    void Obey(TutorialAssistant lesson)
    {
        if (lesson.CurrentTutorial is not { } step) return;
        var start = BoardManager.Instance.GetSlot(step.startSlot)!;
        if (step.ShownBooster != null)
        {
            if (Choose(Finger.Targets()) is { } booster) Press(booster);
            return;
        }
        var end = step.Way is { } way ? start.connectedSlots[way]! : start;
        Do($"lesson {step}", () => Finger.Drag(Place(start), Place(end)));
    }

    static Vector2 Place(SlotObject cell)
    {
        var middle = new Vector2(cell.index.X + 0.5f, cell.index.Y + 0.5f) * Global.SlotOffset;
        return InGameManager.Instance.InputAssistant!.controlCam.WorldToScreen(BoardManager.Instance.slotGroup!.ToWorld(middle));
    }
}
