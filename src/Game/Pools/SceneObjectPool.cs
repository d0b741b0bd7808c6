/*
 * Keeps returned copies in one list per template and hands them out again before making new ones.
 * Spawn asks Reuse for an idle copy and otherwise creates one, which Register ties to the list of
 * its template. Recycle finds that list through the copy alone, so callers need not remember the
 * template. Init supplies the parent that Recycle uses when asked to move a copy.
 */
using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.Templates;

namespace Zoqa.Pools;

sealed class SceneObjectPool : IObjectPoolManager
{
    /// <summary>
    /// The inactive copies of each template, and the list to which each copy returns. The entries are removed automatically when
    /// their template or copy is no longer used.
    /// </summary>
    readonly ConditionalWeakTable<object, List<GameObject>> idleOf = [], homeOf = [];
    Transform? root;

    public void Init(Transform root) => this.root = root;

    public GameObject Spawn(GameObject template) => Reuse(template) ?? Register(template.Clone(), template);

    public GameObject Spawn(Template template) => Reuse(template) ?? Register(template.Instantiate(), template);

    public void Recycle(GameObject instance, bool reparent)
    {
        if (!instance.Exists() || !homeOf.TryGetValue(instance, out var idle))
            return;
        if (reparent)
            instance.Transform.SetParent(root);
        // A second return of the same copy stops here; listed twice, it could be handed to two
        // users.
        if (idle.Contains(instance))
            return;
        idle.Add(instance);
        instance.SetActive(false);
    }

    public void PreGenerateItem(GameObject template, int count) => PreGenerate(count, () => Spawn(template));

    public void PreGenerateItem(Template template, int count) => PreGenerate(count, () => Spawn(template));

    public void PreGenerateItem(string path, int count) => GameFrameEntry.GetModule<ResourcesModule>().LoadPrefab(path, info =>
    {
        if (info?.mainObject is Template template)
            PreGenerateItem(template, count);
    });

    GameObject? Reuse(object template)
    {
        var idle = idleOf.GetOrCreateValue(template);
        // Runs from the end, so the latest return comes first and RemoveAt does not disturb the
        // indexes still to visit. Active copies stay listed but are passed over; destroyed ones
        // are dropped.
        for (var i = idle.Count - 1; i >= 0; i--)
        {
            var instance = idle[i];
            if (instance.ActiveSelf)
                continue;
            idle.RemoveAt(i);
            if (instance.IsDestroyed)
                continue;
            instance.SetActive(true);
            return instance;
        }
        return null;
    }

    GameObject Register(GameObject instance, object template)
    {
        homeOf.Add(instance, idleOf.GetOrCreateValue(template));
        instance.SetActive(true);
        return instance;
    }

    void PreGenerate(int count, Func<GameObject> spawn)
    {
        // Takes all copies before returning any, because a copy returned at once would be reused
        // by the next spawn. With count 3 and one idle copy, two are created. A negative count
        // makes none.
        var made = new GameObject[Math.Max(count, 0)];
        for (var i = 0; i < made.Length; i++)
            made[i] = spawn();
        foreach (var instance in made)
            Recycle(instance, true);
    }
}
