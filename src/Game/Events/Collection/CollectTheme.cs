/*
 * Bundles the skins and text keys of a collection, so that views such as CollectSlot needn't know
 * which one is running. Current picks one of two fixed themes, and the properties derive keys from
 * its name.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;

namespace Velmorra.Events;

/// <summary>What the two collections look like, hearts and helicopters, and which texts tell of them.</summary>
sealed record CollectTheme(string Name, Skin Ribbon, Skin Step, Skin NextStep)
{
    static readonly CollectTheme hearts = new("RedBlock", Look.PinkRibbon,
        new("CollectHeart", new PanelPainter(Color.Hex(0xd87a92), Color.Hex(0xffffff), Color.Hex(0xffe0e6), Color.White, 24), 70, 30),
        new("CollectHeartNext", new PanelPainter(Color.Hex(0xe0406a), Color.Hex(0xfffbd8), Color.Hex(0xffd86a), Color.White, 24), 70, 30));

    static readonly CollectTheme helicopters = new("Boomerang", Look.BlueRibbon,
        new("CollectFlight", new PanelPainter(Color.Hex(0x5f9fd8), Color.Hex(0xffffff), Color.Hex(0xdcefff), Color.White, 24), 70, 30),
        new("CollectFlightNext", new PanelPainter(Color.Hex(0x2f86e0), Color.Hex(0xfffbd8), Color.Hex(0xffd86a), Color.White, 24), 70, 30));

    /// <summary>
    /// Evaluated on each read, so it follows a change of event. Group 2 gives helicopters; any
    /// other group, or no running event, gives hearts.
    /// </summary>
    public static CollectTheme Current => SpecDataManager.Instance.GetCurrentCollectEvent()?.collection_group_id == 2 ? helicopters : hearts;

    public string Title => $"Popup_Collect_{Name}_Title";
    public string Desc => $"Popup_Collect_{Name}_Desc";
    /// <summary>
    /// Written out because the two keys don't follow one pattern, unlike Title and Desc.
    /// </summary>
    public string RewardDesc => this == hearts ? "Popup_Collect_RedBlock_RewardDesc" : "Popup_Collect_BoomerangReward_Desc";
    public string Picture => $"Collect_{Name}";
}
