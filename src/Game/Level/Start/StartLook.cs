using Velmorra.Engine.Graphics;

namespace Velmorra.Level;

/// <summary>What tells at a glance how hard a level is: the colours of its ribbon and frame, and an emblem.</summary>
public sealed record StartLook(Skin Ribbon, Skin Frame, string Emblem, string Badge)
{
    static readonly StartLook[] all =
    [
        new(Look.PinkRibbon, Look.Frame, "", ""),
        new(Look.OrangeRibbon, Look.RedFrame, "Emblem_Hard", "Lobby_Level_Hard"),
        new(Look.PurpleRibbon, Look.PurpleFrame, "Emblem_SuperHard", "Lobby_Level_SuperHard"),
        new(Look.BlueRibbon, Look.GoldFrame, "Emblem_League", "Popup_GameStart_League"),
    ];

    public static StartLook Of(ImageByDifficulty.Difficulty difficulty) => all[(int)difficulty];
}
