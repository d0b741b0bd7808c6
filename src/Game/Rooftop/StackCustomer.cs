using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Rooftop;

/// <summary>A guest of the roof. He comes, says what he wants, is glad of it and leaves.</summary>
public sealed class StackCustomer : Component
{
    const float WalkTime = 0.5f;

    public StackOrder stackOrder { get; set; } = null!;

    public GameObject idleStateNode { get; set; } = null!;

    public GameObject happyStateNode { get; set; } = null!;

    public SpriteRenderer idleBody { get; set; } = null!;

    public SpriteRenderer idleFace { get; set; } = null!;

    public SpriteRenderer idleBlink { get; set; } = null!;

    public SpriteRenderer happyBody { get; set; } = null!;

    public SpriteRenderer happyFace { get; set; } = null!;

    /// <summary>Breathes, hops and walks.</summary>
    public Animation figure { get; set; } = null!;

    [Runtime] public StackCustomerData Guest { get; private set; } = new();

    /// <summary>Walks from the stairs to his place, and says what he wants.</summary>
    public IEnumerator MoveIn(StackCustomerData guest, Vector3 stairs, Vector3 place)
    {
        Guest = guest;
        Show(isHappy: false);
        stackOrder.Init(guest);
        AudioControl.I.PlayAudio(AudioDefine.CharacterMove, 0.2f);
        Transform.LocalPosition = stairs;
        Animate("walk");
        yield return Transform.LocalMoveTo(place, WalkTime).Eased(Ease.OutCubic);
        yield return stackOrder.AppearAni();
    }

    public IEnumerator MoveOut(Vector3 stairs)
    {
        Show(isHappy: true);
        Animate("hop");
        yield return Wait.Seconds(ConfigMgr.Instance.settingConfig.HappyToExitTime / 1000f);
        AudioControl.I.PlayAudio(AudioDefine.CharacterExit, 0.2f);
        yield return stackOrder.DisAppear();
        Animate("walk");
        yield return Transform.LocalMoveTo(stairs, WalkTime).Eased(Ease.InCubic);
    }

    void Show(bool isHappy)
    {
        var look = "Character/" + ConfigMgr.Instance.GetCharacterConfigByID(Guest.id)?.Body;
        idleStateNode.SetActive(!isHappy);
        happyStateNode.SetActive(isHappy);
        idleBody.Sprite = happyBody.Sprite = BundleStore.Content.Sprite(look);
        idleFace.Sprite = BundleStore.Content.Sprite(look + "_idle");
        idleBlink.Sprite = BundleStore.Content.Sprite(look + "_blink");
        happyFace.Sprite = BundleStore.Content.Sprite(look + "_hp");
    }

    void Animate(string clip)
    {
        figure.Play(clip);
        figure.Queue("idle");
    }
}
