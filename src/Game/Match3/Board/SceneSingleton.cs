namespace Module_3Match;

/// <summary>The base of the board's managers.</summary>
public abstract class SceneSingleton<T> : Velmorra.Framework.SceneSingleton<T> where T : SceneSingleton<T>, new();
