using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>
/// The safe at the end of the pass's track: after the last level, more keys fill it with coins. The player gets the coins when the month
/// ends, with or without the pass.
/// </summary>
public sealed class SeasonSlotSafe : DynamicContent<int>
{
    /// <summary>Wide enough to hide the lower ends of the two columns of gifts.</summary>
    const float Breadth = 618;

    const float SafeHeight = 198, Above = 34, Below = 14;

    public static readonly Template Template = new(nameof(SeasonSlotSafe), static () => new SeasonSlotSafe().Build());

    readonly PassPath path = new(62) { Anchors = Anchors.Top };
    readonly Label localization = new(Look.Body with { Size = 25 }) { X = 118, Y = 40, Width = 336, Height = 116 };
    readonly ProgressBar sldBar = new(320, 48) { X = 118, Y = -58 };

    Rect Build() => new(SeasonPassSlot.RowWidth, Above + SafeHeight + Below)
    {
        Components = { this },
        Children =
        {
            path,
            new Image(Look.Paper) { Anchors = Anchors.BottomEdge, Margins = new(0, 0, 0, -Below - SafeHeight / 2) },
            new Panel(Look.Cream, Breadth, SafeHeight)
            {
                Y = (Below - Above) / 2, CatchesTouches = false,
                Children =
                {
                    new Image("Fx_Glow", 330, 330) { X = -185, Color = Color.Hex(0xffe27a), Alpha = 0.7f },
                    new Image("Pass_Safe", 214, 202) { X = -185, Y = 6 },
                    localization, sldBar,
                },
            },
        },
    };

    public override void Refresh() => SetData();

    public void SetData()
    {
        bool isOpen = SeasonPassKeys.IsComplete, isOwner = PlayerDataManager.IsSeasonPass;
        path.Fill(isOpen ? 1 : 0);
        sldBar.Active = isOpen;
        localization.Y = isOpen ? 40 : 0;
        localization.With("Level", (SeasonPassKeys.Steps.Count - 1).ToString(CultureInfo.InvariantCulture)).Term = (isOpen, isOwner) switch
        {
            (true, true) => "Popup_VIPPass_Safe_Desc_Unlocked",
            (true, false) => "Popup_VIPPass_Safe_Desc_Unlocked_Activated",
            (false, true) => "Popup_VIPPass_Safe_Desc_Locked_Activated",
            (false, false) => "Popup_VIPPass_Safe_Desc_Locked",
        };
        CalculationCoin();
    }

    public void CalculationCoin() => sldBar.Show(SeasonPassKeys.CoinsForSurplus(), OptionDataManager.MaxSeasonCoin);
}
