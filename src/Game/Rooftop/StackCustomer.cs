using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Rooftop;

/// <summary>A guest of the roof. He comes, says what he wants, is glad of it and leaves. Who waits for long loses his smile.</summary>
public sealed class StackCustomer : Component
{
    const float WalkTime = 0.5f;

    /// <summary>Between his hat and the middle of what he says, and where that ends below the lamps.</summary>
    const float OverHat = 1.1f, UnderLamps = 3.74f;

    public StackOrder stackOrder { get; set; } = null!;

    public GameObject hearts { get; set; } = null!;

    public GameObject idleStateNode { get; set; } = null!;

    public GameObject happyStateNode { get; set; } = null!;

    public SpriteRenderer idleBody { get; set; } = null!;

    public SpriteRenderer idleFace { get; set; } = null!;

    public SpriteRenderer idleBlink { get; set; } = null!;

    public SpriteRenderer happyBody { get; set; } = null!;

    public SpriteRenderer happyFace { get; set; } = null!;

    /// <summary>Breathes, hops and walks.</summary>
    public Animation figure { get; set; } = null!;

    public GuestWay way { get; set; } = null!;

    [Runtime] public StackCustomerData Guest { get; private set; } = new();

    string Body => ConfigMgr.Instance.GetCharacterConfigByID(Guest.id)?.Body ?? "";

    /// <summary>Walks from the stairs to his place, and says what he wants.</summary>
    public IEnumerator MoveIn(StackCustomerData guest, Vector3 stairs, Vector3 place)
    {
        Guest = guest;
        Show(CharacterState.IDLE);
        way.Show(guest.id, isHappy: false);
        var top = CharacterInfoSO.PlaceOf(Body, CharacterInfoSO.Top);
        hearts.Transform.LocalPosition = top;
        stackOrder.Transform.LocalPosition = new(0, Math.Min(top.Y * figure.Transform.LocalScale.Y + OverHat, UnderLamps), 0);
        stackOrder.Init(guest);
        Transform.LocalPosition = stairs;
        AudioControl.I.PlayAudio(AudioDefine.CharacterMove, GameObject);
        Animate("walk");
        yield return Transform.LocalMoveTo(place, WalkTime).Eased(Ease.OutCubic);
        yield return stackOrder.AppearAni();
        WaitPatiently();
    }

    /// <summary>Until he is served, whatever he gets meanwhile.</summary>
    void WaitPatiently()
    {
        StopRoutines();
        Show(CharacterState.IDLE);
        if (ConfigMgr.Instance.Process?.isOpenAgrEmjoyChange == 1)
            StartRoutine(LosePatience());
    }

    public IEnumerator MoveOut(Vector3 stairs)
    {
        StopRoutines();
        Show(CharacterState.HAPPY);
        if (!way.Show(Guest.id, isHappy: true))
            Animate("hop");
        yield return Wait.Seconds(ConfigMgr.Instance.settingConfig.HappyToExitTime / 1000f);
        AudioControl.I.PlayAudio(AudioDefine.CharacterExit, GameObject);
        yield return stackOrder.DisAppear();
        Animate("walk");
        yield return Transform.LocalMoveTo(stairs, WalkTime).Eased(Ease.InCubic);
    }

    IEnumerator LosePatience()
    {
        yield return Wait.Seconds((float)ConfigMgr.Instance.settingConfig.IdleToAngryTime);
        Show(CharacterState.ANGRY);
    }

    void Show(CharacterState mood)
    {
        var look = "Character/" + Body;
        idleStateNode.SetActive(mood != CharacterState.HAPPY);
        happyStateNode.SetActive(mood == CharacterState.HAPPY);
        idleBody.Sprite = happyBody.Sprite = BundleStore.Content.Sprite(look);
        idleFace.Sprite = BundleStore.Content.Sprite(look + (mood == CharacterState.ANGRY ? "_angry" : "_idle"));
        idleBlink.Sprite = mood == CharacterState.ANGRY ? idleFace.Sprite : BundleStore.Content.Sprite(look + "_blink");
        happyFace.Sprite = BundleStore.Content.Sprite(look + "_hp");
    }

    void Animate(string clip)
    {
        figure.Play(clip);
        figure.Queue("idle");
    }
}
