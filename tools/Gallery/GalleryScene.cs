using System.Reflection;
using Velmorra.Engine;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Regional;

namespace Velmorra.Gallery;

/// <summary>Something to look at: a name like "sprites/basics" and the tree that shows it.</summary>
public sealed record GalleryScene(string Name, Func<SceneObject> Build)
{
    /// <summary>Game seconds until a shot is taken, unless asked otherwise.</summary>
    public float After { get; init; } = 0.5f;

    /// <summary>Whether this is a whole screen of the game. Bench measures what these cost.</summary>
    public bool IsScreen { get; init; }

    /// <summary>Loads the screen's art beforehand, as the game does. Null if building the tree already asks for all of it.</summary>
    public Func<IEnumerator<Wait>>? Prefetch { get; init; }

    /// <summary>The entries of every class in Scenes/: all public static arrays of scenes, in order of name.</summary>
    public static GalleryScene[] All { get; } =
    [
        .. typeof(GalleryScene).Assembly.GetTypes()
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public))
            .Where(field => field.FieldType == typeof(GalleryScene[]))
            .SelectMany(field => (GalleryScene[])field.GetValue(null)!)
            .OrderBy(scene => scene.Name, StringComparer.Ordinal),
    ];

    public static GalleryScene Find(string name) =>
        All.FirstOrDefault(scene => scene.Name == name) ?? throw new ArgumentException($"There is no scene {name}; see list");

    /// <summary>
    /// Starts a new game that shows only this scene, in the system's language unless another is given. Errors
    /// in the log go to the callback.
    /// </summary>
    public void Enter(Action<string>? onError = null, string? language = null)
    {
        GameLoop.Reset();
        if (language != null) SystemLanguage.Use(language);
        CosmeticRandom.Repeat(seed: 1);
        Log.Written += (text, _, type) =>
        {
            if (type is LogType.Error or LogType.Exception or LogType.Assert) onError?.Invoke(text);
        };
        Engine.Scenes.Active.Children.Add(Build());
    }
}
