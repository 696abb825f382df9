using Module_3Match;

namespace Velmorra.Data;

/// <summary>
/// Every table of the design data; null for a table that is missing or stays in its files. A field's name is the table's name on
/// the server and in files. Rows keep the order in which they were written.
/// </summary>
public sealed class ResGetSpecAllData
{
    public SpecOptionData[]? option;
    [CustomSave(typeof(MapDataSaver)), DeallocSpecData]
    public GameJsonData[]? map_data;
    public List<SpecReward>? reward;
    public List<SpecEpisodeData>? episode;
    public List<SpecItem>? item;
    public List<SpecEpisodeJobData>? job;
    public List<SpecEpisodeJobData>? job_build;
    public List<SpecLocalizingData>? localization;
    public List<SpecMobileVersion>? mobile_version;
    public List<SpecLeague>? league;
    public List<SpecShop>? shop;
    public List<SpecShopCoin>? shop_coin;
    public List<SpecCollectData>? collect_reward;
    public List<SpecDialogData>? bts;
    public List<SpecDialogData>? dialog;
    public List<SpecDialogData>? interaction;
    public List<SpecGachaReward>? gatcha_reward;
    public List<SpecPinyataProb>? pinyata_prob;
    public List<SpecCollection>? collection;
    public List<SpecCollectionEvent>? collection_event;
    public List<SpecCollectionPobblesEvent>? collection_pobbles;
    public List<SpecLocalizingData>? dialog_localization;
    public List<SpecLocalizingData>? dialog_localization_ja_de;
    public List<SpecBtsReward>? bts_reward;
    public List<SpecShopPeriod>? shop_period;
    public List<SpecSeasonPassReward>? season_pass;
    public List<SpecRankingEventReward>? ranking_event_reward;
    public List<SpecContinueInfo>? continue_info;
    public List<SpecAttendanceReward>? attendance_reward;
    public List<SpecComebackReward>? comeback_reward;
    public List<SpecCollectAlbum>? collect_album;
    public List<SpecShopPromotion>? shop_promotion;
}
