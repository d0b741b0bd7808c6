using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>
/// A page of the tools. Its objects are created when it opens for the first time, and again if its width has changed.
/// </summary>
abstract class ToolPage : BaseItem, IDebuggerWindow
{
    float width;

    protected ToolWindow Window { get; private set; } = null!;

    RectTransform Place { get; set; } = null!;

    void IDebuggerWindow.Initialize(object[] userData)
    {
        Window = (ToolWindow)userData[0];
        Place = (RectTransform)userData[1];
    }

    void IDebuggerWindow.Shutdown() => Dispose();

    public void OnEnter()
    {
        if (isInstance && width != Place.Size.X)
            gameObject.Destroy();
        if (!gameObject.Exists())
        {
            Instantiate(Place);
            ToolSkin.Apply(gameObject);
        }
        width = Place.Size.X;
        gameObject.SetActive(true);
        Refresh();
    }

    public void OnLeave() => gameObject?.SetActive(false);

    public virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) { }

    public void OnDraw() { }
}
