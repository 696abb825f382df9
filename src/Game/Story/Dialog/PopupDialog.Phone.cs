using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>
/// A phone call. It rings until the player answers. Each time they decline it, an excuse is heard and it rings again. When no excuse is
/// left, the scene goes on as if they had answered.
/// </summary>
public sealed partial class PopupDialog
{
    const float Below = -1500, SlideSeconds = 0.5f, ThreeRings = 5.1f;

    readonly DialogPhone pnPhoneBg;

    /// <summary>The lines of all excuses that were not heard yet. The lines of one excuse share a number.</summary>
    List<SpecDialogData> listPhoneCloseDesc = [];

    /// <summary>How many lines of the current excuse are still to come.</summary>
    int closdDialogCnt;
    bool isPhone, isPhoneClose;
    Engine.Routine? ringing;
    Sounding ring;

    /// <summary>The phone or the chat, whichever is shown; null for neither.</summary>
    Rect? phoneOrChat;
    Tween? slide;

    /// <summary>Whether the phone or the chat is sliding in or out. The scene waits for that.</summary>
    bool IsSliding => slide is { IsFinished: false };

    void ShowPhone(Rect screen)
    {
        PutAway();
        ClearImg();
        phoneOrChat = screen;
        phoneOrChat.Active = true;
        phoneOrChat.Y = Below;
        slide = phoneOrChat.MoveYTo(0, SlideSeconds).With(Ease.InQuart);
    }

    void HidePhone(Action? endAction)
    {
        StopRinging();
        if (phoneOrChat == null) endAction?.Invoke();
        else
        {
            slide?.Kill();
            slide = phoneOrChat.MoveYTo(Below, SlideSeconds).With(Ease.InQuart).OnDone(() =>
            {
                PutAway();
                endAction?.Invoke();
            });
        }
    }

    void ClearImg()
    {
        stage.InitRigCharacter(isDisappear: false);
        HideWords();
    }

    void PutAway()
    {
        slide?.Kill();
        phoneOrChat = null;
        pnPhoneBg.Active = pnMessageBg.Active = false;
    }

    void Call()
    {
        ShowPhone(pnPhoneBg);
        pnPhoneBg.Ring(currentDialogData, canDecline: listPhoneCloseDesc.Count > 0);
        isPhone = true;
        Ring();
    }

    void Ring() => ringing = Run(KeepRinging());

    IEnumerator<Wait> KeepRinging()
    {
        while (true)
        {
            ring = Audio.Play("dl_phone_ring");
            yield return Wait.UnscaledSeconds(ThreeRings);
        }
    }

    void StopRinging()
    {
        isPhone = isPhoneClose = false;
        Silence();
    }

    void Silence()
    {
        ringing?.Stop();
        ring.Stop();
    }

    void OnClickOk()
    {
        if (isPhone && !IsSliding) Answer();
    }

    void Answer()
    {
        StopRinging();
        pnPhoneBg.ClickOkTween();
    }

    void OnClickClose()
    {
        if (!isPhone || IsSliding || listPhoneCloseDesc.Count == 0) return;
        int excuse = listPhoneCloseDesc[0].close_phone_desc;
        var lines = listPhoneCloseDesc.FindAll(line => line.close_phone_desc == excuse);
        listPhoneCloseDesc.RemoveAll(lines.Contains);
        listDialogData.InsertRange(currentSequence + 1, lines);
        closdDialogCnt = lines.Count;
        (isPhone, isPhoneClose) = (false, true);
        slide = pnPhoneBg.MoveYTo(Below, SlideSeconds).With(Ease.InQuart).OnDone(() =>
        {
            pnPhoneBg.CanAnswer = false;
            slide = pnPhoneBg.MoveYTo(0, SlideSeconds).With(Ease.InQuart).OnDone(NextDialog);
        });
    }

    /// <summary>
    /// Whether a call waits for the player to answer or decline. A call that can't be declined doesn't wait: the next tap answers it.
    /// </summary>
    bool IsCalling => isPhone && listPhoneCloseDesc.Count > 0;

    /// <summary>
    /// Whether the scene has to wait until the player answers a phone call. Each time the player declines, the character makes an excuse,
    /// and the phone rings again. After the last excuse the call is answered automatically.
    /// </summary>
    bool IsCheckPhone()
    {
        if (isPhoneClose && closdDialogCnt-- > 0) return false;
        if (listPhoneCloseDesc.Count == 0)
        {
            if (isPhone || isPhoneClose) Answer();
            return false;
        }
        if (isPhoneClose)
        {
            (isPhone, isPhoneClose) = (true, false);
            pnPhoneBg.CanAnswer = true;
            ClearImg();
        }
        return isPhone;
    }
}
