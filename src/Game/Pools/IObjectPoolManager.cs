using Zoqa.Engine;
using Zoqa.Engine.Templates;

namespace Zoqa.Pools;

/// <summary>
/// A pool for copies of objects and templates. It reuses the copy that was returned last. Only the rooftop uses it; objects that
/// are loaded by path come from <see cref="ObjectPoolManager"/>.
/// </summary>
public interface IObjectPoolManager
{
    /// <param name="root">Parent for returned copies.</param>
    void Init(Transform root);

    /// <summary>Returns an active copy. A reused one is still where it was left.</summary>
    GameObject Spawn(GameObject template);

    /// <inheritdoc cref="Spawn(GameObject)"/>
    GameObject Spawn(Template template);

    /// <summary>Deactivates a copy until it is needed again. Does nothing for objects that do not come from this pool.</summary>
    /// <param name="reparent">Whether to move the copy to the root of the pool.</param>
    void Recycle(GameObject instance, bool reparent);

    /// <summary>Makes sure that at least this many inactive copies are available.</summary>
    void PreGenerateItem(GameObject template, int count);

    /// <inheritdoc cref="PreGenerateItem(GameObject, int)"/>
    void PreGenerateItem(Template template, int count);

    /// <param name="path">Path of the template, which is loaded first.</param>
    /// <inheritdoc cref="PreGenerateItem(GameObject, int)"/>
    void PreGenerateItem(string path, int count);
}
