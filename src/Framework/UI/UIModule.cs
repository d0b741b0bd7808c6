using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Opens and closes screens. Only one screen of each class can be open. Its template is found by the namespace and name of the
/// class, and stays loaded so that the screen can open again within one frame.
/// </summary>
public sealed class UIModule : GameFrameModule
{
    /// <summary>Duration of most animations, in seconds.</summary>
    public const float UIScaleInTime = 0.5f;

    static readonly Lazy<Dictionary<string, Type>> kinds = new(static () => Utility.AssemblyUtility.Types
        .Where(static type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(BaseUI)))
        .ToDictionary(static type => type.Name));

    readonly OrderedDictionary<string, BaseUI> screens = [];

    /// <summary>Everything that needs the <see cref="Loading"/> cover at the moment.</summary>
    readonly HashSet<object> loading = [];

    readonly List<GameObject> objectsAtCentre = [];
    readonly Dictionary<string, Transform> nodes = [];
    GameObject? canvas;

    /// <summary>All screen classes by their names.</summary>
    public static IReadOnlyDictionary<string, Type> Kinds => kinds.Value;

    public override int Priority => 40;

    /// <summary>All screens that are open or loading, in the order in which they were opened.</summary>
    public IReadOnlyDictionary<string, BaseUI> UIList => screens;

    public Canvas? Canvas => canvas?.GetComponent<Canvas>();

    public Camera? UICamera { get; private set; }

    /// <summary>Parent of the layers.</summary>
    public RectTransform UIRoot { get; private set; } = null!;

    /// <summary>Cover that blocks taps and Escape while a screen with <see cref="BaseUI.EnableLoading"/> is loading.</summary>
    public GameObject? Loading => UIRoot.GameObject.FindChild("Loading");

    /// <summary>Whether the sorting orders of windows are far apart, so that a game can draw sprites between them.</summary>
    public bool UIWindowCanvasSortingOrderBy300 { get; set; }

    public override void Init(object[] args)
    {
        if (IsInitialized)
        {
            Complete();
            return;
        }
        Log.Info("开始加载UIModule");
        canvas = GameObject.FindWithTag("GFUICanvas");
        if (canvas == null)
            CLog.Error("UIcanvas未找到");
        UICamera = canvas?.FindChild("UICamera")?.GetComponent<Camera>();
        if (UICamera == null)
            CLog.Error("UI相机未找到");
        canvas?.KeepAcrossScenes();
        LangModule.LanguageChanged += RefreshLang;
        GameFrameEntry.GetModule<ResourcesModule>()
            .LoadPrefab("UI/UIRoot", info => Begin(info?.Instantiate(active: false) ?? GameObject.Rect("UIRoot")));
    }

    public override void Shutdown()
    {
        LangModule.LanguageChanged -= RefreshLang;
        foreach (var screen in screens.Values)
        {
            World.Current.Routines.StopAll(screen);
            Safely.Call(screen, static screen => screen.Dispose());
        }
        screens.Clear();
        canvas?.Destroy();
    }

    /// <summary>
    /// Opens a screen. If it is already open, returns it without any change. If its constructor fails, logs an error and returns
    /// null. Callers need not check for this, because only a mistake in the code can cause it.
    /// </summary>
    public T Show<T>(params object[] args) where T : BaseUI, new() => (T)Show(typeof(T), static () => new T(), args);

    /// <inheritdoc cref="Show{T}"/>
    public BaseUI Show(Type type, params object[] args) => Show(type, () => (BaseUI)Activator.CreateInstance(type)!, args);

    /// <summary>Opens a screen by the name of its class, which is unique within the game.</summary>
    public BaseUI? ShowForName(string className, params object[] args) => Open("", className, args);

    /// <param name="nameSpace">Namespace of the class, or only the last part of it.</param>
    /// <inheritdoc cref="ShowForName"/>
    public BaseUI? Open(string nameSpace, string className, params object[] args)
    {
        if (Kinds.TryGetValue(className, out var type) && type.Namespace!.EndsWith(nameSpace, StringComparison.Ordinal))
            return Show(type, args);
        CLog.Error($"There is no screen '{className}' in '{nameSpace}'");
        return null;
    }

    public T? GetUI<T>() where T : BaseUI => GetUI(typeof(T).Name) as T;

    /// <summary>Whether any screen of this class or a derived one is open.</summary>
    public bool HasAny<T>() where T : BaseUI
    {
        foreach (var screen in screens.Values)
            if (screen is T)
                return true;
        return false;
    }

    public BaseUI? GetUI(string className) => screens.GetValueOrDefault(className);

    public void Close<T>() where T : BaseUI => CloseForName(typeof(T).Name);

    public void CloseForName(string className)
    {
        if (screens.Remove(className, out var screen))
            screen.Close();
    }

    /// <summary>Closes all screens, in the reverse order of opening.</summary>
    public void CloseAll() => CloseEach(static screen => screen.Close());

    /// <summary>Like <see cref="CloseAll"/>, but without animations.</summary>
    public void CloseAllNow() => CloseEach(static screen => screen.CloseNow());

    /// <summary>
    /// Closes all screens except one, without their sounds. For changes to another place, which play a different sound.
    /// </summary>
    /// <param name="withAnimation">Whether to play closing animations. Useless if the remaining screen hides the others.</param>
    public void CloseAllExclude<T>(bool withAnimation = true) where T : BaseUI
    {
        foreach (var name in screens.Keys.Reverse().Where(static name => name != typeof(T).Name).ToList())
            if (screens.Remove(name, out var screen))
                screen.Close(withSound: false, withAnimation);
    }

    /// <summary>
    /// Reacts to Escape: the frontmost screen at the centre of the window goes back. If no screen is there, but only the board or
    /// the map, all open screens are asked until one goes back, the last opened first.
    /// </summary>
    /// <returns>False if no screen can go back.</returns>
    public bool GoBack()
    {
        if (loading.Count > 0)
            return true;
        EventSystem.Raycast(Screen.Size / 2, objectsAtCentre);
        var front = objectsAtCentre is [var first, ..] ? first.GetComponentInParent<ScreenRoot>()?.Screen : null;
        // Emptied so that the list does not keep closed screens in memory.
        objectsAtCentre.Clear();
        return front?.GoBack() ?? screens.Values.Where(static screen => screen.isInstance).Reverse().Any(static screen => screen.GoBack());
    }

    public void Refresh<T>() where T : BaseUI => GetUI<T>()?.Refresh();

    public void SetActive<T>(bool visible) where T : BaseUI => GetUI<T>()?.SetVisible(visible);

    /// <summary>Position of the frontmost window; 0 if there is none.</summary>
    public int GetWindowNum() => screens.Values.Select(static screen => screen.WindowDepth).DefaultIfEmpty().Max();

    /// <summary>Returns the layer with this name.</summary>
    public Transform _GetUINode(string name)
    {
        if (nodes.TryGetValue(name, out var node))
            return node;
        node = UIRoot.Find(name);
        if (node == null)
            CLog.Error("未找到UI节点:" + name);
        return nodes[name] = node ?? canvas?.Transform ?? UIRoot;
    }

    /// <summary>
    /// Creates the objects of a screen, still inactive, and puts them on a layer. The callback receives null if loading fails.
    /// </summary>
    /// <param name="path">Path of the template below "UI".</param>
    public void LoadUI(string path, string nodeName, Action<GameObject?> callback) =>
        GameFrameEntry.GetModule<ResourcesModule>().LoadPrefab("UI/" + path, info =>
        {
            var instance = info?.Instantiate(active: false);
            if (instance != null)
                Place(instance.RectTransform, _GetUINode(nodeName));
            callback(instance);
        });

    /// <summary>Plays one of the common animations with its usual duration.</summary>
    public IEnumerator UIAnim(GameObject? target, EUIAnim anim) => UIUtils.ObjectAnim(target, anim, anim switch
    {
        EUIAnim.FadeOut => 0.35f,
        EUIAnim.ScaleOut => 0.2f,
        _ => UIScaleInTime,
    });

    /// <summary>Updates all texts and images to the current language, including those in pools.</summary>
    public void RefreshLang()
    {
        foreach (var shown in World.Current.Roots.SelectMany(static root => root.GetComponentsInChildren<IUILang>(includeInactive: true)).ToList())
            Safely.Call(shown, static shown => shown.Refresh());
    }

    /// <summary>Shows or hides the cover. It stays visible as long as any screen needs it.</summary>
    internal void ShowLoading(object screen, bool needed)
    {
        if (needed ? loading.Add(screen) : loading.Remove(screen))
            Loading?.SetActive(loading.Count > 0);
    }

    /// <summary>
    /// Moves a loaded screen to its place in the layer. The order depends on when screens were opened, not on when they were
    /// loaded.
    /// </summary>
    internal void Arrange(BaseUI loaded)
    {
        var openedLater = screens.Values.SkipWhile(screen => screen != loaded).Skip(1);
        if (openedLater.FirstOrDefault(screen => screen.isInstance && screen.UINode == loaded.UINode) is { } next)
            loaded.transform.SiblingIndex = next.transform.SiblingIndex;
    }

    void Begin(GameObject root)
    {
        UIRoot = root.RectTransform;
        Place(UIRoot, canvas?.Transform);
        root.SetActive(true);
        Complete();
    }

    BaseUI Show(Type type, Func<BaseUI> create, object[] args)
    {
        if (screens.TryGetValue(type.Name, out var screen))
            return screen;
        try
        {
            screen = create();
        }
        catch (Exception error)
        {
            Log.Error(type, error);
            return null!;
        }
        if (screen.UINode == EUINode.UIWindow)
            screen.WindowDepth = GetWindowNum() + 1;
        screens[type.Name] = screen;
        Safely.Call(screen, args, static (screen, args) => screen.Open(args));
        return screen;
    }

    void CloseEach(Action<BaseUI> close)
    {
        var closing = screens.Values.Reverse().ToList();
        screens.Clear();
        closing.ForEach(close);
    }

    static void Place(RectTransform rect, Transform? parent)
    {
        rect.SetParent(parent, keepWorldPlace: false);
        rect.LocalScale = new(1);
        rect.Stretch();
    }
}
