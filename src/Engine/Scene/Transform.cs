using System.Numerics;

namespace Zoqa.Engine;

/// <summary>Place, turn and size of an object in its parent. World values are worked out when asked for and kept until something moves.</summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 localToWorld;
    bool worldValid;

    [Runtime] public Transform? Parent { get; private set; }

    public int ChildCount => children.Count;

    /// <summary>Rises whenever this object may look different: by its place in the world, its size or its visuals.</summary>
    public int Version { get; private set; }

    /// <summary>Rises whenever it may look different in another way than by its place in the world.</summary>
    internal int Looks { get; private set; }

    /// <summary>The last frame in which its world place changed.</summary>
    internal int MovedIn { get; private set; }

    public Vector3 LocalPosition
    {
        get
        {
            Place(ref localPosition);
            return localPosition;
        }
        set
        {
            Place(ref localPosition);
            if (localPosition == value)
                return;
            OnMoved(value - localPosition);
            localPosition = value;
            Move();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            Move();
        }
    }

    /// <summary>The turn in degrees about x, y and z.</summary>
    [Runtime]
    public Vector3 LocalEulerAngles
    {
        get => Angles.FromQuaternion(localRotation);
        set => LocalRotation = Angles.ToQuaternion(value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            Move();
        }
    }

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (!worldValid)
            {
                var local = Matrix4x4.CreateFromQuaternion(localRotation);
                (local.X, local.Y, local.Z) = (local.X * localScale.X, local.Y * localScale.Y, local.Z * localScale.Z);
                local.Translation = LocalPosition;
                localToWorld = Parent is { } parent ? local * parent.LocalToWorld : local;
                worldValid = true;
            }
            return ref localToWorld;
        }
    }

    [Runtime]
    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.InverseTransformPoint(value) : value;
    }

    [Runtime]
    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * localRotation : localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>The scale as the world sees it; exact while parents are not turned askew.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * localScale : localScale;

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>Back into this object's space; a scale of zero leads to its origin.</summary>
    public Vector3 InverseTransformPoint(Vector3 world) =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>Where on this object, turned and tilted as it may be, a point of the world is seen.</summary>
    public Vector2 LocalPoint(Vector3 world)
    {
        ref readonly var m = ref LocalToWorld;
        var (x, y) = (world.X - m.M41, world.Y - m.M42);
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        return area == 0 ? new(float.NaN) : new((x * m.M22 - y * m.M21) / area, (y * m.M11 - x * m.M12) / area);
    }

    public Transform GetChild(int index) => children[index];

    [Runtime]
    public int SiblingIndex
    {
        get => Siblings.IndexOf(GameObject);
        set
        {
            Siblings.Move(GameObject, value);
            GameObject.World.HierarchyChanged();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>Changes the parent; the object stays where it is in the world, or keeps its local values.</summary>
    public void SetParent(Transform? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent)
            return;
        if (parent != null && (parent == this || parent.IsChildOf(this)))
            throw new InvalidOperationException($"'{GameObject.Path}' cannot become a child of '{parent.GameObject.Path}'");
        var (position, rotation, scale) = keepWorldPlace ? (Position, Rotation, WorldScale) : default;
        GameObject.Detach();
        Parent = parent;
        if (parent != null)
            parent.children.Add(this);
        else
            GameObject.World.RootList.Add(GameObject);
        Invalidate();
        if (keepWorldPlace)
        {
            Rotation = rotation;
            LocalScale = parent == null ? scale : Divide(scale, parent.WorldScale);
            Position = position;
        }
        GameObject.World.HierarchyChanged();
        GameObject.RefreshActive();
    }

    public bool IsChildOf(Transform ancestor)
    {
        for (var at = Parent; at != null; at = at.Parent)
            if (at == ancestor)
                return true;
        return false;
    }

    /// <summary>A descendant by "name" or "name/name"; inactive ones count, destroyed ones do not.</summary>
    public Transform? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in children)
            if (!child.GameObject.IsDestroyed && name.SequenceEqual(child.Name))
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    internal void Remove(Transform child)
    {
        children.Remove(child);
        child.Parent = null;
    }

    internal Siblings Siblings => Parent is { } parent ? new(parent.children) : new(GameObject.World.RootList);

    /// <summary>This object alone looks different.</summary>
    internal void Touch()
    {
        (Version, Looks) = (Version + 1, Looks + 1);
        GameObject.World.ObjectChanged();
    }

    /// <summary>World values of this object and all below must be worked out anew, or everything there looks different.</summary>
    internal void Invalidate() => Invalidate(1);

    /// <summary>World values of this object and all below must be worked out anew, and nothing else.</summary>
    private protected void Move() => Invalidate(0);

    void Invalidate(int looks)
    {
        GameObject?.World?.ObjectChanged();
        InvalidateTree(looks);
    }

    void InvalidateTree(int looks)
    {
        worldValid = false;
        MovedIn = Time.FrameCount;
        (Version, Looks) = (Version + 1, Looks + looks);
        OnInvalidated();
        for (var i = 0; i < children.Count; i++)
            children[i].InvalidateTree(looks);
    }

    private protected virtual void OnInvalidated() { }

    private protected virtual void OnMoved(Vector3 by) { }

    /// <summary>Anchored objects work out their position here, from the parent's rectangle.</summary>
    private protected virtual void Place(ref Vector3 position) { }

    static Vector3 Divide(Vector3 a, Vector3 b) => new(Part(a.X, b.X), Part(a.Y, b.Y), Part(a.Z, b.Z));

    static float Part(float a, float b) => b == 0 ? 0 : a / b;
}
