/*
 * Gives the board's template tables their key and value types; ObjectContainer holds one of each.
 */
using Velmorra.Engine;

namespace Module_3Match;

public sealed class DictionaryOfActivate : SerializableDictionary<Activates, ResourceInfo>;

/// <summary>Effects, by the names that the rules call them by.</summary>
public sealed class DictionaryOfStringAndResourceInfo : SerializableDictionary<string, ResourceInfo>;

/// <summary>
/// Maps to bare templates, so a booster has no generateCount, unlike activations and effects.
/// </summary>
public sealed class DictionaryOfBoosterAndResourceInfo : SerializableDictionary<Booster.Type, Template>;

/// <summary>
/// Keyed by class: ObjectContainer.GetVisual looks a cell up by its runtime type.
/// </summary>
public sealed class Dictionary_Slot_ResourceObject : ChildClassDictionary<Slot, Template>;

public sealed class Dictionary_Block_ResourceObject : ChildClassDictionary<Block, Template>;
