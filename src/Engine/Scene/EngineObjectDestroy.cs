namespace Velmorra.Engine;

public static class ComponentDestroy
{
    /// <summary>Destroys only this component, at the end of the frame or after so many game seconds.</summary>
    public static void Destroy(this Component component, float delay = 0) => Destroyer.Add(component, delay);
}
