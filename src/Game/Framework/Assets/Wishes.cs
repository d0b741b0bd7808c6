using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows pictures as they arrive. Each thing remembers what it was last asked to show, so that a slow load does not undo a
/// later wish. An image that is still empty stays out of sight meanwhile, since it would be a white plate.
/// </summary>
static class Wishes
{
    static readonly ConditionalWeakTable<Component, object> latest = [];

    /// <returns>Ends with the load, whether its result was still wanted or not.</returns>
    public static async Task Show<T>(Component? target, Func<Task<T?>> load, Action<T?> show) where T : class
    {
        if (!target.Exists())
            return;
        var wish = new object();
        latest.AddOrUpdate(target, wish);
        var loading = load();
        if (IsEmpty(target) && !loading.IsCompleted)
            target.Enabled = false;
        var loaded = await loading;
        if (!target.Exists() || !latest.TryGetValue(target, out var now) || now != wish)
            return;
        if (IsEmpty(target))
            target.Enabled = true;
        show(loaded);
    }

    static bool IsEmpty(Component target) => target is Image { Sprite: null };
}
