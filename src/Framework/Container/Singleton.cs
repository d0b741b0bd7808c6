using System.Reflection;

namespace Zoqa.Container;

/// <summary>Creates and holds the only instance of a class whose constructor is private.</summary>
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
