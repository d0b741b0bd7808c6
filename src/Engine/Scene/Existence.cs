using System.Diagnostics.CodeAnalysis;

namespace Zoqa.Engine;

/// <summary>Checks whether an object or a component still exists. References do not become null when it is destroyed.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this GameObject? gameObject) => gameObject is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    /// <summary>The component itself, or null if it has been destroyed. For use with ?. and ??.</summary>
    public static T? OrNull<T>(this T? component) where T : Component => component.Exists() ? component : null;
}
