using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows pictures as they arrive. Each thing remembers what it was last asked to show, so that a slow load does not undo a
/// later wish, nor what somebody has shown there meanwhile.
/// </summary>
public static class Wishes
{
    static readonly ConditionalWeakTable<Component, object> latest = [];

    /// <returns>Ends with the load, whether its result was still wanted or not.</returns>
    public static async Task Show<T>(Component? target, Func<Task<T?>> load, Action<T?> show) where T : class
    {
        if (!target.Exists())
            return;
        (target as Image)?.IsPicture = true;
        var wish = new object();
        latest.AddOrUpdate(target, wish);
        var before = ShownBy(target);
        var loaded = await load();
        if (target.Exists() && latest.TryGetValue(target, out var now) && now == wish && ShownBy(target) == before)
            show(loaded);
    }

    /// <summary>What it shows is right: nothing that is still being loaded takes its place.</summary>
    public static void End(Component target) => latest.Remove(target);

    static object? ShownBy(Component target) => target switch
    {
        Image image => image.Sprite,
        SpriteRenderer renderer => renderer.Sprite,
        RawImage image => image.Texture,
        _ => null,
    };
}
