using System.Reflection;

namespace Zoqa.Container;

/// <summary>The one instance of a type that only itself can construct.</summary>
public static class Singleton<T> where T : class
{
    static T? instance;

    public static T Instance => instance ??= Create();

    static T Create()
    {
        var constructor = typeof(T).GetConstructor(BindingFlags.NonPublic | BindingFlags.Instance, [])
            ?? throw new RuntimeException($"{typeof(T)} cannot find non param constructor.");
        return (T)constructor.Invoke(null);
    }
}
