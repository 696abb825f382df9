using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>What happens when a level is lost, or left.</summary>
public sealed partial class CorvaltonIngameManager
{
    public override void OnGameOver() => Run(OfferToGoOn());

    IEnumerator<Wait> OfferToGoOn()
    {
        AppEventManager.SendVelmorraPlayCount();
        ReportEnd();
        HelpAfterManyTries();
        Audio.FadeOutMusic();
        NetworkRequest.RequestGameEnd(this, BoardManager.Instance, TakeTeam, null, IsLeague, isTalent: false);
        bool isStuck = ShuffleAssistant?.IsStuck() == true;
        var notice = (PopupGameNoMove)PopupManager.Instance.Open(E_Popup.PopupIngameNoMove);
        if (isStuck) notice.SayStuck(move.Count);
        while (PopupManager.Instance.IsOpendedPopup()) yield return Wait.NextFrame;
        if (isStuck)
        {
            PopupGameContinue.PopupEnd();
            yield break;
        }
        var offer = (PopupGameContinue)PopupManager.Instance.Open(E_Popup.PopupIngameContinue);
        offer.isSeapassBuy = false;
        offer.InitPopup(outGameCollectCount);
    }

    static void HelpAfterManyTries()
    {
        if (PlayerDataManager.LevelTryCount >= OptionDataManager.DynamicRetryCount) PlayerDataManager.SetDynamicBalanceLevel(PlayerDataManager.Level);
    }

    /// <summary>
    /// Gives up the level, which costs a life unless lives are unlimited. Then opens the popup for another try, or leaves for the lobby if
    /// there is no level to play, as after the end of a league. Does nothing after a win.
    /// </summary>
    /// <param name="reason">The reason as the reports name it.</param>
    public void Surrender(string reason)
    {
        if (isGameClear) return;
        if (state != GameState.Stop) Abandon();
        PlayerDataManager.ClearNeedLifeReduceOnStart();
        PlayerDataManager.ConsumeLife(1, ConsumeBy.LevelPlay, -1, reason, "");
        if (SpecDataManager.Instance.GetMapData() == null) GameQuit();
        else PopupGameStart.Open();
        if (SceneControlManager.IsIn(E_SCENE.Game)) NetworkRequest.RequestGameEnd(this, BoardManager.Instance, TakeTeam, null, IsLeague, isTalent: false);
    }

    /// <summary>Ends the level at once, won or lost. A cheat for testers.</summary>
    public void EndNow(bool isWon)
    {
        if (state != GameState.Play) return;
        BoardManager.Instance.isInputLock = true;
        isSuccess = isWon;
        SetState(GameState.Stop);
    }

    /// <summary>Leaves for the lobby after a lost level. <see cref="Surrender"/> has taken the life before.</summary>
    public void GameQuit()
    {
        ReportEnd();
        HelpAfterManyTries();
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0);
    }

    static void TakeTeam(ResponsePacket_GameEnd reply) => PlayerDataManager.guild_id = reply.guild_id;
}
