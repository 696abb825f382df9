using System.Reflection;
using System.Runtime.CompilerServices;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Velmorra.App;

/// <summary>
/// Has the game's machine code made once the first pictures are there. Otherwise each method is compiled when it first
/// runs, and a screen that opens for the first time waits for hundreds of them.
/// </summary>
public sealed class CodeMaking : Component, IStart
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    public bool IsDone { get; private set; }

    public void Start() => Run(Make());

    IEnumerator<Wait> Make()
    {
        yield return Wait.Until(() => Sprites.Ready);
        var work = Task.Run(static () =>
        {
            foreach (var type in typeof(GameLoop).Assembly.GetTypes().Concat(typeof(CodeMaking).Assembly.GetTypes()))
                if (!type.ContainsGenericParameters) Make(type);
        });
        work.Forget();
        yield return Wait.Until(() => work.IsCompleted);
        IsDone = true;
    }

    static void Make(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.IsAbstract && !method.ContainsGenericParameters && method.MethodImplementationFlags == MethodImplAttributes.IL)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
