/*
 * Looks up templates by kind. GetPrefab gives null if there is no instance or no entry for the
 * kind.
 */
using Velmorra.Engine;

namespace Velmorra.Framework;

public enum E_Prefab { Null = 0 }

/// <summary>Templates by kind.</summary>
public sealed class PrefabList : SingletonAsset<PrefabList>
{
    public readonly Dictionary<E_Prefab, Template> dicPrefabList = [];

    public static Template? GetPrefab(E_Prefab type) => Instance?.dicPrefabList.GetValueOrDefault(type);
}
