using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Keeps its object across scene changes.</summary>
public sealed class DontDestoryObject : Component, IStart
{
    public void Start() => Scenes.KeepForever(Object);
}
