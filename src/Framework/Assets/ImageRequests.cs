using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows images as soon as they are loaded. If another image has been requested or set in the meantime, the loaded one is
/// ignored.
/// </summary>
public static class ImageRequests
{
    static readonly ConditionalWeakTable<Component, object> latest = [];

    /// <returns>Task that ends when loading has ended, even if the result is ignored.</returns>
    public static async Task Show<T>(Component? target, Func<Task<T?>> load, Action<T?> show) where T : class
    {
        if (!target.Exists())
            return;
        (target as Image)?.IsPicture = true;
        var request = new object();
        latest.AddOrUpdate(target, request);
        var imageBefore = ImageOf(target);
        var loaded = await load();
        if (!target.Exists())
            return;
        var isLatestRequest = latest.TryGetValue(target, out var latestRequest) && latestRequest == request;
        if (isLatestRequest && ImageOf(target) == imageBefore)
            show(loaded);
    }

    /// <summary>Keeps the current image: everything that is still loading for this component is ignored.</summary>
    public static void End(Component target) => latest.Remove(target);

    static object? ImageOf(Component target) => target switch
    {
        Image image => image.Sprite,
        SpriteRenderer renderer => renderer.Sprite,
        RawImage image => image.Texture,
        _ => null,
    };
}
