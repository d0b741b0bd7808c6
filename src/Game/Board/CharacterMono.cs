using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

public enum CharacterState { IDLE, ANGRY, HAPPY }

/// <summary>A customer at the counter: walks in, waits, is glad of every ingredient and leaves with the drink.</summary>
public sealed class CharacterMono : Component
{
    const float WalkTime = 0.5f;
    const float PauseBeforeLeaving = 0.3f;

    string look = "";
    bool isWaiting;

    public SpriteRenderer body { get; set; } = null!;

    public SpriteRenderer face { get; set; } = null!;

    /// <summary>The same face with its eyes shut.</summary>
    public SpriteRenderer blink { get; set; } = null!;

    /// <summary>Breathes and blinks by itself, and hops when the customer is glad.</summary>
    public Animation anim { get; set; } = null!;

    /// <summary>Rise when the drink is complete.</summary>
    public ParticleSystem hearts { get; set; } = null!;

    /// <summary>The seat.</summary>
    [Runtime] public int index { get; private set; }

    [Runtime] public int id { get; private set; }

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    BoxInfo Seat => GameControl.I!.Level.Boxes[BoxControl.BoxOfOrder(index)];

    public void SetData(int slot, int id)
    {
        (index, this.id) = (slot, id);
        look = "Character/" + ConfigMgr.Instance.GetCharacterConfigByID(id)?.Body;
        body.Sprite = BundleStore.Content.Sprite(look);
        ChangeCharacterState(CharacterState.IDLE);
    }

    public void ChangeCharacterState(CharacterState state)
    {
        face.Sprite = BundleStore.Content.Sprite(look + state switch { CharacterState.HAPPY => "_hp", CharacterState.ANGRY => "_angry", _ => "_idle" });
        blink.Sprite = state == CharacterState.IDLE ? BundleStore.Content.Sprite(look + "_blink") : face.Sprite;
    }

    /// <summary>Walks to the seat and orders.</summary>
    public void DOEnter() => Do(Enter());

    /// <summary>Leaves, and the next customer of the seat comes from there.</summary>
    public void DOExit(Vector3 target) => Do(Exit(target));

    /// <summary>For those who did not hear it: a customer who is still on the way orders later.</summary>
    public void RepeatOrder()
    {
        if (isWaiting)
            MsgDispatcher.SendMessage(GlobalEventType.FreshMaterialAnimation, index, true);
    }

    /// <summary>An ingredient of the order is there, or the last one.</summary>
    public void HasComitCard(bool orderDone)
    {
        ChangeCharacterState(CharacterState.HAPPY);
        Animate("hop");
        if (orderDone)
            hearts.Play();
        Do(BeHappy(orderDone));
    }

    /// <summary>Moves once, then goes on breathing.</summary>
    void Animate(string clip)
    {
        anim.Play(clip);
        anim.Queue("idle");
    }

    /// <summary>Whatever the customer was doing ends.</summary>
    void Do(IEnumerator steps)
    {
        StopRoutines();
        Tween.KillAll(Transform);
        StartRoutine(steps);
    }

    IEnumerator Enter()
    {
        AudioControl.I.PlayAudio(AudioDefine.CharacterMove);
        Seat.canPutCard = false;
        Animate("walk");
        yield return Transform.LocalMoveTo(Vector3.Zero, WalkTime).Eased(Ease.OutCubic);
        Seat.canPutCard = isWaiting = true;
        RepeatOrder();
        yield return Wait();
    }

    IEnumerator Wait()
    {
        if (ConfigMgr.Instance.Process?.isOpenAgrEmjoyChange != 1)
            yield break;
        yield return Engine.Wait.Seconds((float)Settings.IdleToAngryTime);
        ChangeCharacterState(CharacterState.ANGRY);
    }

    IEnumerator BeHappy(bool orderDone)
    {
        yield return Engine.Wait.Seconds(orderDone ? Settings.HappyToExitTime / 1000f : (float)Settings.HappyToIdelTime);
        ChangeCharacterState(CharacterState.IDLE);
        if (orderDone)
            MsgDispatcher.SendMessage(GlobalEventType.StartNextOrderRefresh, index);
        else
            yield return Wait();
    }

    IEnumerator Exit(Vector3 target)
    {
        AudioControl.I.PlayAudio(AudioDefine.CharacterExit);
        isWaiting = false;
        MsgDispatcher.SendMessage(GlobalEventType.FreshMaterialAnimation, index, false);
        yield return Engine.Wait.Seconds(PauseBeforeLeaving);
        Animate("walk");
        yield return Transform.MoveTo(target, WalkTime).Eased(Ease.InCubic);
        SetData(index, GameControl.I!.Level.CharacterAt(index));
        yield return Enter();
    }
}
