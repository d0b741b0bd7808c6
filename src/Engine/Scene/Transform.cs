using System.Numerics;

namespace Zoqa.Engine;

/// <summary>
/// Position, rotation and scale of an object, relative to its parent. World values are calculated when needed, and then cached.
/// </summary>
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

    /// <summary>Increases whenever the object moves or may look different.</summary>
    public int Version { get; private set; }

    /// <summary>Increases whenever the object may look different, but not when it only moves.</summary>
    internal int LooksVersion { get; private set; }

    /// <summary>Number of the last frame in which the object may have moved.</summary>
    internal int LastMovedFrame { get; private set; }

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

    /// <summary>Rotation about x, y and z, in degrees.</summary>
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

    /// <summary>
    /// Scale relative to the world. Only approximate if the object is rotated within a parent that is stretched.
    /// </summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * localScale : localScale;

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>Converts a point from world to local coordinates. Returns the origin if the scale is zero.</summary>
    public Vector3 InverseTransformPoint(Vector3 world) =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>
    /// Converts a point from world to local coordinates, along the line of sight: returns the point of the object that the player
    /// sees there. NaN if the object is seen from the side.
    /// </summary>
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

    /// <param name="keepWorldPlace">Whether to keep position, rotation and scale in the world, instead of the local ones.</param>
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

    /// <summary>Finds a child by name, or a descendant by path ("name/name"), even if it is inactive.</summary>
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

    /// <summary>Requests a redraw, because the object looks different. Does not affect its children.</summary>
    internal void Touch()
    {
        Version++;
        LooksVersion++;
        GameObject.World.ObjectChanged();
    }

    /// <summary>
    /// Call it when the object has changed in a way that affects everything below it, such as its size or opacity.
    /// </summary>
    internal void Invalidate() => Invalidate(1);

    /// <summary>Call it when the object has moved, but still looks the same.</summary>
    private protected void Move() => Invalidate(0);

    void Invalidate(int looks)
    {
        GameObject?.World?.ObjectChanged();
        InvalidateTree(looks);
    }

    void InvalidateTree(int looks)
    {
        worldValid = false;
        LastMovedFrame = Time.FrameCount;
        Version++;
        LooksVersion += looks;
        OnInvalidated();
        for (var i = 0; i < children.Count; i++)
            children[i].InvalidateTree(looks);
    }

    private protected virtual void OnInvalidated() { }

    private protected virtual void OnMoved(Vector3 by) { }

    /// <summary>Calculates the position of an anchored object from the rectangle of its parent.</summary>
    private protected virtual void Place(ref Vector3 position) { }

    static Vector3 Divide(Vector3 a, Vector3 b) => new(DivideOrZero(a.X, b.X), DivideOrZero(a.Y, b.Y), DivideOrZero(a.Z, b.Z));

    static float DivideOrZero(float a, float b) => b == 0 ? 0 : a / b;
}
