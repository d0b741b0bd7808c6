using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A guest on a canvas who cheers when tapped.</summary>
public sealed class Guest : Component, IPointerClickHandler
{
    const float GladSeconds = 1.2f;

    Animation animation = null!;
    Image face = null!, blink = null!;
    Tween calm;

    /// <summary>Name of the guest's sprites, such as "customer-1001".</summary>
    public string Who { get; set; } = "";

    public void OnPointerClick(PointerEvent e) => Cheer();

    public void Cheer()
    {
        animation.Play("hop");
        animation.Queue("idle");
        Show("_hp", "_hp");
        calm.Kill();
        calm = Tween.Call(GladSeconds, () => Show("_idle", "_blink")).OwnedBy(this);
    }

    protected override void Awake()
    {
        animation = GetComponent<Animation>()!;
        face = Part("face");
        blink = Part("blink");
        Part("body").Sprite = Picture("");
        Show("_idle", "_blink");
    }

    // Each guest starts at another point of the animation, so that neighbours do not breathe and blink at the same time.
    protected override void OnEnable() => animation.Play("idle", from: Transform.SiblingIndex * 1.1f);

    void Show(string open, string shut)
    {
        face.Sprite = Picture(open);
        blink.Sprite = Picture(shut);
    }

    Sprite Picture(string mood) => BundleStore.Content.Sprite($"Character/{Who}{mood}");

    Image Part(string name) => GameObject.FindChild(name)!.GetComponent<Image>()!;
}
