using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Opens and closes screens. There is at most one open screen of a class. Its template is found by its namespace and name,
/// and stays loaded, so that the screen comes back within one frame.
/// </summary>
public sealed class UIModule : GameFrameModule
{
    /// <summary>Seconds that most animations take.</summary>
    public const float UIScaleInTime = 0.5f;

    static readonly Lazy<Dictionary<string, Type>> kinds = new(static () =>
        Utility.AssemblyUtility.Types.Where(static type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(BaseUI))).ToDictionary(static type => type.Name));

    readonly OrderedDictionary<string, BaseUI> screens = [];
    readonly HashSet<object> loading = [];
    readonly List<GameObject> covering = [];
    readonly Dictionary<string, Transform> nodes = [];
    GameObject? canvas;

    /// <summary>The classes of all screens by their names.</summary>
    public static IReadOnlyDictionary<string, Type> Kinds => kinds.Value;

    public override int Priority => 40;

    /// <summary>All that are open or loading, in the order in which they were opened.</summary>
    public IReadOnlyDictionary<string, BaseUI> UIList => screens;

    public Canvas? Canvas => canvas?.GetComponent<Canvas>();

    public Camera? UICamera { get; private set; }

    /// <summary>Holds the layers.</summary>
    public RectTransform UIRoot { get; private set; } = null!;

    /// <summary>Covers everything, also from Escape, while something is to come that wants it.</summary>
    public GameObject? Loading => UIRoot.GameObject.FindChild("Loading");

    /// <summary>Sorts windows in wide steps, with room for the pictures of a game between them.</summary>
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
        GameFrameEntry.GetModule<ResourcesModule>().LoadPrefab("UI/UIRoot", info => Begin(info?.Instantiate(active: false) ?? GameObject.Rect("UIRoot")));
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

    /// <summary>Opens the screen, or gives the one that is open as it is.</summary>
    public T Show<T>(params object[] args) where T : BaseUI, new() => (T)Show(typeof(T), static () => new T(), args);

    /// <inheritdoc cref="Show{T}"/>
    public BaseUI Show(Type type, params object[] args) => Show(type, () => (BaseUI)Activator.CreateInstance(type)!, args);

    /// <summary>The same by the name of the class, which no two screens of the game share.</summary>
    public BaseUI? ShowForName(string className, params object[] args) => Open("", className, args);

    /// <param name="nameSpace">Its last part is enough.</param>
    /// <inheritdoc cref="ShowForName"/>
    public BaseUI? Open(string nameSpace, string className, params object[] args)
    {
        if (Kinds.TryGetValue(className, out var type) && type.Namespace!.EndsWith(nameSpace, StringComparison.Ordinal))
            return Show(type, args);
        CLog.Error($"There is no screen '{className}' in '{nameSpace}'");
        return null;
    }

    public T? GetUI<T>() where T : BaseUI => GetUI(typeof(T).Name) as T;

    /// <summary>Whether a screen of this kind is open, whatever its own class is.</summary>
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

    /// <summary>Closes all, the last opened first.</summary>
    public void CloseAll() => CloseEach(static screen => screen.Close());

    /// <summary>The same without animations.</summary>
    public void CloseAllNow() => CloseEach(static screen => screen.CloseNow());

    /// <summary>The player goes elsewhere: of that he hears more than of screens that close.</summary>
    /// <param name="isSeen">Off when the one that stays hides the others: they go without their animations.</param>
    public void CloseAllExclude<T>(bool isSeen = true) where T : BaseUI
    {
        foreach (var name in screens.Keys.Reverse().Where(static name => name != typeof(T).Name).ToList())
            if (screens.Remove(name, out var screen))
                screen.Close(isHeard: false, isSeen);
    }

    /// <summary>
    /// What Escape does: the screen that lies before the middle of all others is left as by its cross or arrow. Where a board or
    /// the map is to be seen there, the screens around it are asked.
    /// </summary>
    /// <returns>False when there is no way back from there.</returns>
    public bool GoBack()
    {
        if (loading.Count > 0)
            return true;
        EventSystem.Raycast(Screen.Size / 2, covering);
        var before = covering is [var first, ..] ? first.GetComponentInParent<ScreenRoot>()?.Screen : null;
        // Of screens that are closed nothing is held.
        covering.Clear();
        return before?.GoBack() ?? screens.Values.Where(static screen => screen.isInstance).Reverse().Any(static screen => screen.GoBack());
    }

    public void Refresh<T>() where T : BaseUI => GetUI<T>()?.Refresh();

    public void SetActive<T>(bool visible) where T : BaseUI => GetUI<T>()?.SetVisible(visible);

    /// <summary>The place of the front-most window; 0 without any.</summary>
    public int GetWindowNum() => screens.Values.Select(static screen => screen.WindowDepth).DefaultIfEmpty().Max();

    /// <summary>The layer of this name.</summary>
    public Transform _GetUINode(string name)
    {
        if (nodes.TryGetValue(name, out var node))
            return node;
        node = UIRoot.Find(name);
        if (node == null)
            CLog.Error("未找到UI节点:" + name);
        return nodes[name] = node ?? canvas?.Transform ?? UIRoot;
    }

    /// <summary>Makes the objects of a screen, still asleep, and lays them over a layer; there are none when the load failed.</summary>
    /// <param name="path">Below "UI".</param>
    public void LoadUI(string path, string nodeName, Action<GameObject?> callback) =>
        GameFrameEntry.GetModule<ResourcesModule>().LoadPrefab("UI/" + path, info =>
        {
            var instance = info?.Instantiate(active: false);
            if (instance != null)
                Lay(instance.RectTransform, _GetUINode(nodeName));
            callback(instance);
        });

    /// <summary>Plays one of the common animations in its usual time.</summary>
    public IEnumerator UIAnim(GameObject? target, EUIAnim anim) => UIUtils.ObjectAnim(target, anim, anim switch
    {
        EUIAnim.FadeOut => 0.35f,
        EUIAnim.ScaleOut => 0.2f,
        _ => UIScaleInTime,
    });

    /// <summary>Shows all texts and pictures in the language of the moment, also those that wait in pools for their next use.</summary>
    public void RefreshLang()
    {
        foreach (var shown in World.Current.Roots.SelectMany(static root => root.GetComponentsInChildren<IUILang>(includeInactive: true)).ToList())
            Safely.Call(shown, static shown => shown.Refresh());
    }

    /// <summary>The cover stays as long as anything that is to come needs it.</summary>
    internal void ShowLoading(object coming, bool needed)
    {
        if (needed ? loading.Add(coming) : loading.Remove(coming))
            Loading?.SetActive(loading.Count > 0);
    }

    /// <summary>Screens of a layer lie in the order in which they were opened, whichever is loaded first.</summary>
    internal void Arrange(BaseUI arrived)
    {
        var later = screens.Values.SkipWhile(screen => screen != arrived).Skip(1).FirstOrDefault(screen => screen.isInstance && screen.UINode == arrived.UINode);
        if (later != null)
            arrived.transform.SiblingIndex = later.transform.SiblingIndex;
    }

    void Begin(GameObject root)
    {
        UIRoot = root.RectTransform;
        Lay(UIRoot, canvas?.Transform);
        root.SetActive(true);
        Complete();
    }

    BaseUI Show(Type type, Func<BaseUI> create, object[] args)
    {
        if (screens.TryGetValue(type.Name, out var screen))
            return screen;
        screen = create();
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

    static void Lay(RectTransform rect, Transform? parent)
    {
        rect.SetParent(parent, keepWorldPlace: false);
        rect.LocalScale = new(1);
        rect.Stretch();
    }
}
