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
    static readonly ConditionalWeakTable<Component, Wish> wishes = [];

    /// <returns>Ends with the load, whether its result was still wanted or not.</returns>
    public static async Task Show<T>(Component? target, Func<Task<T?>> load, Action<T?> show) where T : class
    {
        if (!target.Exists())
            return;
        var wish = wishes.GetOrCreateValue(target);
        var number = ++wish.Number;
        var loading = load();
        if (target is Image { Sprite: null, Enabled: true } && !loading.IsCompleted)
            (target.Enabled, wish.HidesTarget) = (false, true);
        var loaded = await loading;
        if (!target.Exists() || wish.Number != number)
            return;
        if (wish.HidesTarget)
            (target.Enabled, wish.HidesTarget) = (true, false);
        show(loaded);
    }

    sealed class Wish
    {
        public int Number;
        public bool HidesTarget;
    }
}
