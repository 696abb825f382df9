using System.Reflection;
using System.Runtime.CompilerServices;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.App;

/// <summary>
/// Compiles the game's methods in the background, after the first pictures are drawn. Otherwise each method would be compiled at
/// its first call, and new screens would open slowly.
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
            MakeAll(typeof(GameLoop).Assembly, typeof(CodeMaking).Assembly);
            MakeWriters();
        });
        work.Forget();
        yield return Wait.Until(() => work.IsCompleted);
        IsDone = true;
    }

    public static void MakeAll(params Assembly[] assemblies)
    {
        Type[] types = [.. assemblies.SelectMany(assembly => assembly.GetTypes())];
        var collections = types.SelectMany(type => type.GetFields(Own)).Select(field => field.FieldType).Where(IsOfOwnValues);
        var bases = types.Select(type => type.BaseType).OfType<Type>().Where(type => type.IsConstructedGenericType && assemblies.Contains(type.Assembly));
        foreach (var type in types.Concat(collections).Concat(bases).Distinct())
            if (!type.ContainsGenericParameters) Make(type);
    }

    /// <summary>
    /// Prepares the JSON writers of all packets, and of what a won level earns. Otherwise each would be built at its first use,
    /// and the game would stutter as a level is won.
    /// </summary>
    static void MakeWriters()
    {
        foreach (var written in typeof(ReqBase).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(ReqBase))).Append(typeof(GameEndInfo)))
            Json.Options.GetTypeInfo(written);
    }

    /// <summary>
    /// Whether a generic type holds structs, such as a list of points. Each such type needs compiled code of its own. Types that
    /// hold classes share theirs.
    /// </summary>
    static bool IsOfOwnValues(Type type) => type.IsConstructedGenericType && type.GenericTypeArguments.Any(held => held.IsValueType && !held.IsPrimitive);

    static void Make(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
        {
            if (method.IsAbstract || method.ContainsGenericParameters || method.MethodImplementationFlags != MethodImplAttributes.IL) continue;
            // Asking for the address makes sure that a virtual method is compiled.
            method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle, type.IsGenericType ? [.. type.GenericTypeArguments.Select(held => held.TypeHandle)] : null);
        }
    }
}
