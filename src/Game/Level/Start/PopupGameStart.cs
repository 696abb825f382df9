using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>The popup before every attempt: the goals, the boosters to bring along, and the button that starts the level.</summary>
public sealed class PopupGameStart : Popup, IUpdate
{
    public static readonly Template Template = new(nameof(PopupGameStart), Build);

    /// <summary>The panel for each difficulty, built when it is first needed.</summary>
    readonly Dictionary<ImageByDifficulty.Difficulty, GameStartPanel> gameStartPanel = [];

    readonly Label hint = new(Look.Body with { Size = 24, Fill = Color.White }) { Width = 300, Height = 44, Y = 2 };
    readonly Panel objBubble = new(Look.Message, 330, 62) { Active = false, CatchesTouches = false };

    /// <summary>Opens the popup for the level that the player plays next.</summary>
    public static PopupGameStart Open(Action? closeEvent = null)
    {
        var popup = (PopupGameStart)PopupManager.Instance.Open(E_Popup.PopupGameStart, closeEvent);
        popup.InitGameStartData(PlayerDataManager.IsLeagueEnter() ? PlayerDataManager.LeagueLevel : PlayerDataManager.Level);
        return popup;
    }

    public override void OnPopupOpen()
    {
        popupName = SceneControlManager.IsIn(E_SCENE.Lobby) ? "popReady" : "popFail";
        AppEventManager.OnPopupOpenCheck();
    }

    public void InitGameStartData(int gid)
    {
        objBubble.Active = false;
        LevelNeeds.Shop.ShowOffers(this, grantsMoves: false);
        var look = ImageByDifficulty.Current;
        if (!gameStartPanel.ContainsKey(look))
        {
            gameStartPanel[look] = new(this, StartLook.Of(look));
            Object.Children.Add(gameStartPanel[look]);
            objBubble.SiblingIndex = Object.Children.Count - 1;
        }
        foreach (var (kind, panel) in gameStartPanel) panel.Active = kind == look;
        gameStartPanel[look].InitGameStartData(gid);
    }

    /// <summary>Shows a bubble above a locked booster until the next tap. It says at which level the booster opens.</summary>
    public void CheckBubblePos(ItemToggle item)
    {
        hint.With("Level", PlayerDataManager.GetLevelLimitClearItem(item.ItemType).ToString(System.Globalization.CultureInfo.InvariantCulture))
            .Term = "Popup_GameStart_Locked";
        var place = item.World.Translation;
        objBubble.Active = true;
        objBubble.WorldPosition = new(place.X, place.Y, 0);
        objBubble.Position += new Vector3(0, 110, 0);
        objBubble.PopIn(0.6f, 0.2f).Unscaled();
    }

    public void Update()
    {
        if (objBubble.Active && Pointer.WentDown()) objBubble.Active = false;
    }

    /// <summary>Leads back to the lobby, if the popup was closed in a level.</summary>
    protected override void OnPopupClosed()
    {
        if (!SceneControlManager.IsIn(E_SCENE.Game)) return;
        PlayerDataManager.isLevelTutorial = true;
        CorvaltonIngameManager.Current?.GameQuit();
    }

    static SceneObject Build()
    {
        var popup = new PopupGameStart { isCloseTweening = true, colorBackBlock = Look.Dim, openSoundID = "popup_open", closeSoundID = "popup_close" };
        popup.objBubble.Children.Add(popup.hint);
        return new Rect(GameStartPanel.Breadth, GameStartPanel.Tallness) { Components = { popup }, Children = { popup.objBubble } };
    }
}
