using System.Diagnostics.CodeAnalysis;

namespace Zoqa.Engine;

/// <summary>References outlive destroyed objects; ask them whether they are still there.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this GameObject? gameObject) => gameObject is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    /// <summary>The object itself, or null when it is gone: for use with ?. and ??.</summary>
    public static T? OrNull<T>(this T? component) where T : Component => component.Exists() ? component : null;
}
