using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>Gives a bar or a button of the lobby another look while the player is in the league.</summary>
sealed class ImageByLeague(Skin leagueImg) : Component, ILeagueLook
{
    static readonly Skin tray = new("LeagueTray", new BoardPainter(Color.Hex(0x4a1a86), Color.Hex(0xffc93a)));
    static readonly Skin counter = new(
        "LeagueCounter", new PanelPainter(Color.Hex(0xc98a1a), Color.Hex(0xfffdf4), Color.Hex(0xf0dcff), Color.White, 28), 64, 30);

    static readonly Dictionary<Skin, Skin> wardrobe = new()
    {
        [Look.Tray] = tray, [Look.Counter] = counter, [Look.Blue] = Look.Gold, [Look.Orange] = Look.Purple,
    };

    Skin? originImg;

    /// <summary>Prepares every part of a bar that has another look for the league.</summary>
    public static void Dress(SceneObject bar)
    {
        foreach (var part in bar.GetAll<Rect>(inactiveToo: true))
            if (SkinOf(part) is { } skin && wardrobe.TryGetValue(skin, out var festive)) part.Components.Add(new ImageByLeague(festive));
    }

    public void Refresh(bool isInLeague)
    {
        originImg ??= SkinOf((Rect)Object);
        var skin = isInLeague ? leagueImg : originImg;
        if (Object is Button button) button.Skin = skin;
        else if (Object is Panel panel) panel.Skin = skin!;
    }

    static Skin? SkinOf(Rect part) => part switch { Button button => button.Skin, Panel panel => panel.Skin, _ => null };
}
