using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// The code behind a tree of objects made from a template: a screen, or a part of one. Derived classes look up their
/// children in <see cref="InitializeComponent"/> and come to life in <see cref="Awake"/>.
/// </summary>
public abstract class UIObject
{
    readonly Dictionary<Component, AssetHandle> dynamicSprites = [];
    readonly List<(string Message, MessageHandler Handler)> listening = [];
    IReadOnlyDictionary<string, GameObject> objectList = new Dictionary<string, GameObject>();

    /// <summary>Null before the objects are there and after they went, like the two below.</summary>
    public GameObject gameObject { get; private set; } = null!;

    public Transform transform { get; private set; } = null!;

    public RectTransform rectTransform { get; private set; } = null!;

    /// <summary>The objects are there.</summary>
    public bool isInstance { get; private set; }

    /// <summary>Gone, or about to go.</summary>
    public bool m_isDispose { get; protected set; }

    public bool IsVisible { get; private set; } = true;

    /// <summary>The folder and name of the template, below "UI".</summary>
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
    /// A child at any depth by its name. When there is none the log says so and the answer is null: the template is wrong
    /// then, so callers need not ask.
    /// </summary>
    public GameObject Get(string name)
    {
        if (objectList.TryGetValue(name, out var found))
            return found;
        CLog.Error($"未找到GameObject对象,请在UIOutlet中设置:{name} ({GetType().Name})");
        return null!;
    }

    /// <summary>A component of a child. When the child has none of this kind, the log mentions it.</summary>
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

    /// <summary>A component by its path below a parent, or below this object.</summary>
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

    /// <summary>Hides every child that has a name.</summary>
    public void HideAllObject()
    {
        foreach (var child in objectList.Values)
            child.SetVisible(false);
    }

    /// <summary>Shows children with all that they hold, and with what holds them.</summary>
    public void ShowObject(params GameObject[] objects)
    {
        foreach (var child in objectList.Values)
            if (objects.Any(shown => shown == child || shown.Transform.IsChildOf(child.Transform) || child.Transform.IsChildOf(shown.Transform)))
                child.SetVisible(true);
    }

    /// <summary>Shows a sprite from the package and holds its atlas until <see cref="ReleaseDynamicResLoad"/>.</summary>
    public void SetSprite(Image image, string spriteName, string uiAtlas, bool autoSetSize = false) =>
        Hold(image, image.SetSpriteForNewRes(spriteName, uiAtlas, autoSetSize));

    /// <inheritdoc cref="SetSprite(Image, string, string, bool)"/>
    public void SetSprite(SpriteRenderer renderer, string spriteName, string uiAtlas) =>
        Hold(renderer, renderer.SetSpriteImageForNewRes(spriteName, uiAtlas));

    public void ReleaseDynamicResLoad()
    {
        foreach (var handle in dynamicSprites.Values)
            handle.Release();
        dynamicSprites.Clear();
    }

    /// <summary>A hidden object stays active and goes on working.</summary>
    public virtual void SetVisible(bool visible)
    {
        VisibleBefore(visible);
        VisibleImp(visible);
        IsVisible = visible;
    }

    /// <summary>Lets go of the objects.</summary>
    public virtual void Dispose()
    {
        foreach (var (message, handler) in listening)
            MsgDispatcher.RemoveEventListener(message, handler);
        listening.Clear();
        (gameObject, transform, rectTransform) = (null!, null!, null!);
        objectList = new Dictionary<string, GameObject>();
        m_isDispose = true;
    }

    public virtual void Refresh() { }

    /// <summary>Hears a message for as long as the objects are there.</summary>
    protected void Listen(string message, MessageHandler handler)
    {
        listening.Add((message, handler));
        MsgDispatcher.AddEventListener(message, handler);
    }

    protected virtual void Normalize() => transform.LocalScale = Vector3.One;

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

    void Hold(Component target, AssetHandle? handle)
    {
        if (handle == null)
            return;
        if (dynamicSprites.Remove(target, out var earlier))
            earlier.Release();
        dynamicSprites[target] = handle;
    }
}
