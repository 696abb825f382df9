/*
 * ReportAdImpression sends a member's name as text, in small letters.
 */
namespace Velmorra.Analytics;

public enum EnumAdType { rewarded, interstitial }
