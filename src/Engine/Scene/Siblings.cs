namespace Zoqa.Engine;

/// <summary>The children of one parent, or the roots of the scene, as a list that can be reordered.</summary>
readonly struct Siblings
{
    readonly List<Transform>? children;
    readonly List<GameObject>? roots;

    public Siblings(List<Transform> children) => this.children = children;

    public Siblings(List<GameObject> roots) => this.roots = roots;

    public int IndexOf(GameObject gameObject) => children?.IndexOf(gameObject.Transform) ?? roots!.IndexOf(gameObject);

    public void Move(GameObject gameObject, int index)
    {
        if (children != null)
            Move(children, gameObject.Transform, index);
        else
            Move(roots!, gameObject, index);
    }

    static void Move<T>(List<T> list, T item, int index)
    {
        if (list.Remove(item))
            list.Insert(Math.Clamp(index, 0, list.Count), item);
    }
}
