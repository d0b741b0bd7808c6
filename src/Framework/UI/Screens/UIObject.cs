using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Code for the objects of a template, which are a whole screen or a part of one. A new class finds its children and sets them up
/// in <see cref="Awake"/>.
/// </summary>
public abstract class UIObject
{
    readonly Dictionary<Component, AssetHandle> dynamicSprites = [];
    readonly List<(string Message, MessageHandler Handler)> listeners = [];
    IReadOnlyDictionary<string, GameObject> objectList = new Dictionary<string, GameObject>();

    /// <summary>
    /// Null before the objects are created and after they are destroyed, like <see cref="transform"/> and <see
    /// cref="rectTransform"/>.
    /// </summary>
    public GameObject gameObject { get; private set; } = null!;

    public Transform transform { get; private set; } = null!;

    public RectTransform rectTransform { get; private set; } = null!;

    /// <summary>Whether the objects have been created.</summary>
    public bool isInstance { get; private set; }

    /// <summary>Whether the objects are destroyed, or about to be.</summary>
    public bool m_isDispose { get; protected set; }

    public bool IsVisible { get; private set; } = true;

    /// <summary>
    /// Path of the template below "UI". By default, it consists of the last part of the namespace and the name of the class.
    /// </summary>
    public virtual string UIPath
    {
        get
        {
            var space = GetType().Namespace!;
            return $"{space[(space.LastIndexOf('.') + 1)..]}/{GetType().Name}";
        }
    }

    public void initGameObject(GameObject instance)
    {
        gameObject = instance;
        transform = instance.Transform;
        Normalize();
        rectTransform = instance.RectTransform;
        objectList = instance.GetComponent<IUIoutlet>()?.OutletInfos ?? throw new GameFrameException($"'{instance.Path}' has no UIOutlet");
        instance.SetActive(true);
        isInstance = true;
        InitializeComponent();
        Initialize();
        SetVisible(IsVisible);
        InitializeSkin();
        Awake();
    }

    /// <summary>
    /// Finds a child at any depth by its name. If there is none, logs an error and returns null. Callers need not check for this,
    /// because only a wrong template can cause it.
    /// </summary>
    public GameObject Get(string name)
    {
        if (objectList.TryGetValue(name, out var found))
            return found;
        CLog.Error($"未找到GameObject对象,请在UIOutlet中设置:{name} ({GetType().Name})");
        return null!;
    }

    /// <summary>Finds a component of a child. If the child has none of this type, logs a warning and returns null.</summary>
    /// <inheritdoc cref="Get(string)"/>
    public T Get<T>(string name) where T : class
    {
        if (Get(name) is not { } child)
            return null!;
        if (child.GetComponent<T>() is { } found)
            return found;
        CLog.Warning($"'{name}' has no {typeof(T).Name} ({GetType().Name})");
        return null!;
    }

    /// <summary>Finds a component by the path of its object, below a parent or below this object.</summary>
    public T? GetComponen<T>(string path, Component? parent = null) where T : class
    {
        var root = parent?.Transform ?? transform;
        var found = root.Find(path)?.GetComponent<T>();
        if (found == null)
            CLog.Error($"父对象[{root.Name}],子路径[{path}]下未找到[{typeof(T).Name}]类型的对象");
        return found;
    }

    /// <inheritdoc cref="GetComponen{T}(string, Component)"/>
    public T? GetComponen<T>(string path, GameObject parent) where T : class => GetComponen<T>(path, parent.Transform);

    /// <summary>Hides all children that can be found by name.</summary>
    public void HideAllObject()
    {
        foreach (var child in objectList.Values)
            child.SetVisible(false);
    }

    /// <summary>Shows objects together with their parents and children.</summary>
    public void ShowObject(params GameObject[] objects)
    {
        foreach (var child in objectList.Values)
            if (objects.Any(shown => shown == child || shown.Transform.IsChildOf(child.Transform) || child.Transform.IsChildOf(shown.Transform)))
                child.SetVisible(true);
    }

    /// <summary>Shows a sprite from the package. Its atlas stays loaded until <see cref="ReleaseDynamicResLoad"/>.</summary>
    public void SetSprite(Image image, string spriteName, string uiAtlas, bool autoSetSize = false) =>
        KeepLoaded(image, image.SetSpriteForNewRes(spriteName, uiAtlas, autoSetSize));

    /// <inheritdoc cref="SetSprite(Image, string, string, bool)"/>
    public void SetSprite(SpriteRenderer renderer, string spriteName, string uiAtlas) =>
        KeepLoaded(renderer, renderer.SetSpriteImageForNewRes(spriteName, uiAtlas));

    public void ReleaseDynamicResLoad()
    {
        foreach (var handle in dynamicSprites.Values)
            handle.Release();
        dynamicSprites.Clear();
    }

    /// <summary>Shows or hides the object. A hidden one stays active and continues to work.</summary>
    public virtual void SetVisible(bool visible)
    {
        VisibleBefore(visible);
        VisibleImp(visible);
        IsVisible = visible;
    }

    /// <summary>Removes all listeners, and the references to the objects.</summary>
    public virtual void Dispose()
    {
        foreach (var (message, handler) in listeners)
            MsgDispatcher.RemoveEventListener(message, handler);
        listeners.Clear();
        gameObject = null!;
        transform = null!;
        rectTransform = null!;
        objectList = new Dictionary<string, GameObject>();
        m_isDispose = true;
    }

    public virtual void Refresh() { }

    /// <summary>Listens to a message until <see cref="Dispose"/>.</summary>
    protected void Listen(string message, MessageHandler handler)
    {
        listeners.Add((message, handler));
        MsgDispatcher.AddEventListener(message, handler);
    }

    protected virtual void Normalize() => transform.LocalScale = Vector3.One;

    /// <summary>
    /// Called when the objects exist. <see cref="Initialize"/>, <see cref="InitializeSkin"/> and <see cref="Awake"/> follow. A
    /// new class only needs Awake.
    /// </summary>
    protected virtual void InitializeComponent() { }

    protected virtual void Initialize() { }

    protected virtual void InitializeSkin() { }

    protected virtual void Awake() { }

    protected virtual void VisibleBefore(bool visible) { }

    protected virtual void VisibleImp(bool visible)
    {
        if (gameObject.Exists())
            gameObject.SetVisible(visible);
    }

    void KeepLoaded(Component target, AssetHandle? handle)
    {
        if (handle == null)
            return;
        if (dynamicSprites.Remove(target, out var earlier))
            earlier.Release();
        dynamicSprites[target] = handle;
    }
}
