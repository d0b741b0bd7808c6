using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the sprite for a language key in the image on the same object.</summary>
public sealed class MLangImage : Component, IUILang
{
    string key = "";
    Image? image;
    bool hasStarted;

    public string Key
    {
        get => key;
        set
        {
            if (Set(ref key, value) && hasStarted)
                Refresh();
        }
    }

    /// <summary>Whether to give the image the size of the sprite.</summary>
    public bool AutoSetSize { get; set; } = true;

    public Image? Target => image ??= GetComponent<Image>();

    public void Refresh()
    {
        if (GameFrameEntry.GetModule<LangModule>().GetImageData(key) is [var sprite, { Length: > 0 } atlas, ..])
            Target.SetSprite(sprite, atlas, AutoSetSize);
    }

    protected override void Start()
    {
        hasStarted = true;
        Refresh();
    }
}
