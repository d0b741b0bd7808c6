using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A customer on a canvas, who is glad to be tapped.</summary>
public sealed class Guest : Component, IPointerClickHandler
{
    const float GladSeconds = 1.2f;

    string who = "";
    Image body = null!, face = null!, blink = null!;
    Tween mood;

    /// <summary>The name of the pictures, such as "customer-1001".</summary>
    public string Who { get => who; set => who = value; }

    public void OnPointerClick(PointerEvent e)
    {
        var animation = GetComponent<Animation>()!;
        animation.Play("hop");
        animation.Queue("idle");
        Show("_hp", "_hp");
        mood.Kill();
        mood = Tween.Call(GladSeconds, ShowCalm).OwnedBy(this);
    }

    protected override void Awake()
    {
        (body, face, blink) = (Part("body"), Part("face"), Part("blink"));
        body.Sprite = Picture("");
        ShowCalm();
    }

    void ShowCalm() => Show("_idle", "_blink");

    void Show(string open, string shut) => (face.Sprite, blink.Sprite) = (Picture(open), Picture(shut));

    Sprite Picture(string mood) => BundleStore.Content.Sprite($"Character/{who}{mood}");

    Image Part(string name) => GameObject.FindChild(name)!.GetComponent<Image>()!;
}
