namespace Velmorra.Framework;

public enum E_BGM { Null = 0 }
public enum E_SFX { Null = 0 }

/// <summary>Music by kind. The game plays its music by identifier, so this stays empty.</summary>
public sealed class BGMList : SingletonAsset<BGMList>
{
    public readonly Dictionary<E_BGM, string> dicBGMList = [];

    public string? GetBGM(E_BGM type) => dicBGMList.GetValueOrDefault(type);
}

/// <summary>Sounds by kind. The game plays its sounds by identifier, so this stays empty.</summary>
public sealed class SFXList : SingletonAsset<SFXList>
{
    public readonly Dictionary<E_SFX, string> dicSFXList = [];

    public string? GetSFX(E_SFX type) => dicSFXList.GetValueOrDefault(type);
}
