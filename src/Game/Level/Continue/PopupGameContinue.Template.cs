using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Level;

public sealed partial class PopupGameContinue
{
    public static readonly Template Template = new(nameof(PopupGameContinue), Build);

    static SceneObject Build()
    {
        var popup = new PopupGameContinue();
        popup.coinButton.Clicked = popup.freeButton.Clicked = popup.OnClickContinue;
        popup.btnRewardAdContinue.Clicked = popup.OnClickContinueByAd;
        popup.giveUpButton.Clicked = popup.OnPopupClose;
        popup.continueRewards.Children.Add(popup.moves);
        (popup.coins.Anchors, popup.coins.X, popup.coins.Y) = (Anchors.TopLeft, 84, -26);
        foreach (var (slot, _, _) in popup.rewardBoosters) popup.continueRewards.Children.Add(slot);
        var frame = new PopupFrame(popup, PopupFrame.Wide, 530)
        {
            HasCross = true,
            // A press that moves is a drag here, not a click: it may be a swipe that was meant for the board, and must not buy anything.
            Components = { new EventTrigger { Entries = { new(PointerKind.Drag) } } },
            Content = { popup.coins, popup.continueRewards, popup.losses, popup.localization },
            Buttons = { popup.giveUpButton, popup.btnRewardAdContinue, popup.coinButton, popup.freeButton },
            Children = { popup.imgFailChar },
        };
        popup.title = frame.Title;
        popup.imgFailChar.SiblingIndex = 0;
        return frame;
    }
}
