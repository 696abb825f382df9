using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>What a player loses by leaving a level now: the life, the gift for the winning streak, and the pieces picked up.</summary>
public sealed class LossWarning : Rect
{
    readonly Card life = new("Icon_LifeBroken") { Caption = { Term = "Popup_Continue_Life" } };
    readonly Card streak = new("Gift1") { Caption = { Term = "Popup_Continue_Streak" } };
    readonly Card collected = new("R");

    public LossWarning() : base(524, 150)
    {
        Name = "Losses";
        Components.Add(new HorizontalLayout { Spacing = 12, Along = 0.5f });
        Children.Add(life);
        Children.Add(streak);
        Children.Add(collected);
    }

    /// <param name="nothingTerm">The term of the text for a player who loses nothing at all.</param>
    /// <returns>The term of the text that goes with what is lost.</returns>
    public string Show(int collectCnt, string nothingTerm)
    {
        bool isUnlimited = PlayerDataManager.RemainUnlimitedLifeSecond > 0;
        int gift = CorvaltonIngameManager.gameEndInfo.lastPobbleGiftStep;
        bool isOnlyLife = gift == 0 && collectCnt == 0;
        life.Active = !isUnlimited || isOnlyLife;
        life.Picture.Show(isUnlimited ? "Icon_LifeUnlimited" : "Icon_LifeBroken");
        life.Caption.Active = !isUnlimited;
        streak.Active = gift > 0;
        streak.Picture.Show(ContinuousGiftUI.Picture(gift));
        collected.Active = collectCnt > 0;
        collected.Picture.Show(MNRes.GetEventSprietData(GameEndInfo.EventType.BlockCollect));
        collected.Caption.With("Count", collectCnt.ToString(CultureInfo.InvariantCulture)).Term = "Popup_Continue_Collected";
        foreach (var loss in Children) loss.PopIn(0.4f, 0.3f).Unscaled();
        return !isOnlyLife ? "Popup_Continue_Desc_3" : isUnlimited ? nothingTerm : "Popup_Continue_Desc_1";
    }

    /// <summary>The picture of one loss with its name, since a heart alone could be a life or a piece.</summary>
    sealed class Card : Panel
    {
        public Card(string picture) : base(Look.Groove, 164, 150)
        {
            CatchesTouches = false;
            Children.Add(Picture = new(picture, 96, 96) { Y = 20, KeepsAspect = true });
            Children.Add(Caption = new(Look.Headline with { Size = 23 }) { Y = -50, Width = 148, Height = 34 });
        }

        public Image Picture { get; }
        public Label Caption { get; }
    }
}
