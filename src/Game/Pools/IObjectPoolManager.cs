using Zoqa.Engine;
using Zoqa.Engine.Templates;

namespace Zoqa.Pools;

/// <summary>
/// Copies of objects and templates that their users hold: used ones first, the last returned before all others. Only the
/// rooftop uses it; what is loaded by its path comes from the pools of <see cref="ObjectPoolManager"/>.
/// </summary>
public interface IObjectPoolManager
{
    /// <param name="root">Where returned objects may wait.</param>
    void Init(Transform root);

    /// <summary>A copy that is switched on; a used one is where it was left.</summary>
    GameObject Spawn(GameObject template);

    /// <inheritdoc cref="Spawn(GameObject)"/>
    GameObject Spawn(Template template);

    /// <summary>Switches a copy off until it is needed again. What did not come from here is left alone.</summary>
    /// <param name="reparent">Takes it out of the place where it was shown.</param>
    void Recycle(GameObject instance, bool reparent);

    /// <summary>Makes sure that this many copies wait.</summary>
    void PreGenerateItem(GameObject template, int count);

    /// <inheritdoc cref="PreGenerateItem(GameObject, int)"/>
    void PreGenerateItem(Template template, int count);

    /// <param name="path">Of a template, which is loaded first.</param>
    /// <inheritdoc cref="PreGenerateItem(GameObject, int)"/>
    void PreGenerateItem(string path, int count);
}
