using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the picture that belongs to a key in the language of the moment, in the image on the same object.</summary>
public sealed class MLangImage : Component, IUILang
{
    string key = "";
    Image? image;

    public string Key
    {
        get => key;
        set
        {
            if (Set(ref key, value) && image != null)
                Refresh();
        }
    }

    /// <summary>Makes the image as large as the sprite is meant to be.</summary>
    public bool AutoSetSize { get; set; } = true;

    public Image? Target => image ??= GetComponent<Image>();

    public void Refresh()
    {
        if (GameFrameEntry.GetModule<LangModule>().GetImageData(key) is [var sprite, { Length: > 0 } atlas, ..])
            Target.SetSprite(sprite, atlas, AutoSetSize);
    }

    protected override void Start() => Refresh();
}
