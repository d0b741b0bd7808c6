using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Rooftop;

/// <summary>
/// A guest of the rooftop game: arrives, orders, is happy about the drink, and leaves. A long wait makes the guest angry.
/// </summary>
public sealed class StackCustomer : Component
{
    const float WalkTime = 0.5f;

    /// <summary>
    /// The distance from the guest's head to the centre of the speech bubble, and the greatest height of that centre.
    /// </summary>
    const float BubbleOverHead = 1.1f, MaxBubbleHeight = 3.74f;

    public StackOrder stackOrder { get; set; } = null!;

    public GameObject hearts { get; set; } = null!;

    public GameObject idleStateNode { get; set; } = null!;

    public GameObject happyStateNode { get; set; } = null!;

    public SpriteRenderer idleBody { get; set; } = null!;

    public SpriteRenderer idleFace { get; set; } = null!;

    public SpriteRenderer idleBlink { get; set; } = null!;

    public SpriteRenderer happyBody { get; set; } = null!;

    public SpriteRenderer happyFace { get; set; } = null!;

    /// <summary>The animations of the guest, who breathes, hops and walks.</summary>
    public Animation figure { get; set; } = null!;

    public GuestWay way { get; set; } = null!;

    [Runtime] public StackCustomerData Guest { get; private set; } = new();

    string Body => Tables.GetCharacterConfigByID(Guest.id)?.Body ?? "";

    /// <summary>Walks from the stairs to the seat, and shows the order.</summary>
    public IEnumerator MoveIn(StackCustomerData guest, Vector3 stairs, Vector3 place)
    {
        Guest = guest;
        Show(CharacterState.IDLE);
        way.Show(guest.id, isHappy: false);
        var top = CharacterInfoSO.PlaceOf(Body, CharacterInfoSO.Top);
        hearts.Transform.LocalPosition = top;
        stackOrder.Transform.LocalPosition = new(0, Math.Min(top.Y * figure.Transform.LocalScale.Y + BubbleOverHead, MaxBubbleHeight), 0);
        stackOrder.Init(guest);
        Transform.LocalPosition = stairs;
        AudioControl.I.PlayAudio(AudioDefine.CharacterMove, GameObject);
        Animate("walk");
        yield return Transform.LocalMoveTo(place, WalkTime).Eased(Ease.OutCubic);
        yield return stackOrder.AppearAni();
        WaitPatiently();
    }

    /// <summary>Shows a friendly face, which turns angry after a while.</summary>
    void WaitPatiently()
    {
        StopRoutines();
        Show(CharacterState.IDLE);
        if (Tables.Process?.isOpenAgrEmjoyChange == 1)
            StartRoutine(LosePatience());
    }

    public IEnumerator MoveOut(Vector3 stairs)
    {
        StopRoutines();
        Show(CharacterState.HAPPY);
        if (!way.Show(Guest.id, isHappy: true))
            Animate("hop");
        yield return Wait.Seconds(Settings.HappyToExitTime / 1000f);
        AudioControl.I.PlayAudio(AudioDefine.CharacterExit, GameObject);
        yield return stackOrder.DisAppear();
        Animate("walk");
        yield return Transform.LocalMoveTo(stairs, WalkTime).Eased(Ease.InCubic);
    }

    IEnumerator LosePatience()
    {
        yield return Wait.Seconds((float)Settings.IdleToAngryTime);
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
