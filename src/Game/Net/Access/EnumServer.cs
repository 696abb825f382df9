/*
 * Selects the address that AuthAsset.GetUrl returns: _urlDev for DEV, otherwise _urlProduction.
 */
namespace Velmorra.Net;

public enum EnumServer { DEV, PRODUCTION }
