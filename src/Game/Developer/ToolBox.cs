using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Developer;

/// <summary>
/// The developer tools: an icon over the game, and the window that it opens. The command-line option --tools switches them on.
/// </summary>
[DontProfile]
public sealed class ToolBox : Component
{
    static LogBook? log;

    readonly FpsCounter frames = new(0.5f);
    ToolWindow shown = null!;

    public GameObject Window { get; set; } = null!;

    public ToolIcon Icon { get; set; } = null!;

    internal static LogBook Log => log ??= new();

    /// <summary>Creates the tools. They stay when the scene changes.</summary>
    public static ToolBox Open()
    {
        var box = BundleStore.Content.Load<Template>(AssetPath.Template("UI/Items/ToolBox")).Instantiate();
        box.KeepAcrossScenes();
        return box.GetComponent<ToolBox>()!;
    }

    protected override void Awake()
    {
        shown = new(this);
        shown.InstantiateNoNewItem(Window);
        Window.SetActive(false);
        ToolSkin.Apply(GameObject);
        Input.MultiTouchEnabled = ToolSettings.ManyFingers;
        Icon.Tapped += () => Show(true);
        InputManager.Instance.TouchDebug += Facts.RecordTouch;
        DeviceServices.CloseFrontmost = Close;
        MsgDispatcher.SendMessage(GlobalEventType.GMWindowShow);
    }

    protected override void Update()
    {
        if (frames.Update(Time.UnscaledDeltaTime))
            Icon.Show((int)MathF.Round(frames.CurrentFps), Log.HasErrors);
        Log.Collect((int)frames.CurrentFps);
        shown.Update();
    }

    protected override void OnDestroy()
    {
        InputManager.Instance.TouchDebug -= Facts.RecordTouch;
        // After a change of colours, this already belongs to the new tools.
        if (DeviceServices.CloseFrontmost?.Target == this)
            DeviceServices.CloseFrontmost = null;
        shown.Dispose();
    }

    internal void Show(bool isOpen)
    {
        Icon.GameObject.SetActive(!isOpen);
        shown.Open(isOpen);
    }

    bool Close()
    {
        var wasOpen = Window.ActiveSelf;
        Show(false);
        return wasOpen;
    }

    /// <summary>Creates the tools again, to use a change of colours.</summary>
    internal void Renew()
    {
        GameObject.Destroy();
        var box = Open();
        box.Show(true);
        box.shown.Select("Settings");
    }
}
