using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows a sprite of an atlas while the object is active. The atlas is only loaded when needed, and can be unloaded afterwards.
/// </summary>
public sealed class AtlasSprite : Component
{
    Image? image;

    public string atlasName { get; set; } = "";

    public string spriteName { get; set; } = "";

    protected override void Awake() => image = GetComponent<Image>();

    protected override void OnEnable() => image.SetSprite(spriteName, atlasName);

    protected override void OnDisable() => image?.Sprite = null;
}
