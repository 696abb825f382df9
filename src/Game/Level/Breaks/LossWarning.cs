using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>What a player loses who leaves a level now: the life, the winning streak's gift, the pieces picked up.</summary>
public sealed class LossWarning : Rect
{
    const float Place = 128, Gap = 22;

    readonly Image pnHeart = new("Icon_LifeBroken", Place, Place) { KeepsAspect = true };
    readonly Image pnPobbleGift = new("Gift1", Place, Place) { KeepsAspect = true };
    readonly Image imgBlock = new("R", 88, 88) { KeepsAspect = true };
    readonly Label txtBlockCnt = new(Look.Count) { X = 40, Y = -44 };

    /// <summary>On a cell of the board, so that nobody takes red pieces for lives.</summary>
    readonly Image pnBlock = new("Board0_CellA", 112, 112);

    public LossWarning() : base(520, 150)
    {
        Name = "Losses";
        pnBlock.Children.Add(imgBlock);
        pnBlock.Children.Add(txtBlockCnt);
        Components.Add(new HorizontalLayout { Spacing = Gap, Along = 0.5f });
        Children.Add(pnHeart);
        Children.Add(pnPobbleGift);
        Children.Add(pnBlock);
    }

    /// <param name="nothingTerm">The text where nothing at all is lost.</param>
    /// <returns>The text that belongs to it.</returns>
    public string Show(int collectCnt, string nothingTerm)
    {
        bool isUnlimited = PlayerDataManager.RemainUnlimitedLifeSecond > 0;
        int gift = CorvaltonIngameManager.gameEndInfo.lastPobbleGiftStep;
        bool isOnlyLife = gift == 0 && collectCnt == 0;
        pnHeart.Active = !isUnlimited || isOnlyLife;
        pnHeart.Show(isUnlimited ? "Icon_LifeUnlimited" : "Icon_LifeBroken");
        pnPobbleGift.Active = gift > 0;
        pnPobbleGift.Show(ContinuousGiftUI.Picture(gift));
        pnBlock.Active = collectCnt > 0;
        imgBlock.Show(MNRes.GetEventSprietData(GameEndInfo.EventType.BlockCollect));
        txtBlockCnt.Text = string.Create(CultureInfo.InvariantCulture, $"x{collectCnt}");
        foreach (var loss in Children) loss.PopIn(0.4f, 0.3f).Unscaled();
        return !isOnlyLife ? "Popup_Continue_Desc_3" : isUnlimited ? nothingTerm : "Popup_Continue_Desc_1";
    }
}
