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
    const string Atlas = "Character/";
    const float WalkTime = 0.5f;
    const float PauseBeforeLeaving = 0.3f;

    /// <summary>Hearts come up from behind the hair.</summary>
    static readonly Vector3 behindHair = new(0, -0.4f, 0);

    /// <summary>Who walks passes behind those who sit.</summary>
    const int StepBack = 5;

    readonly List<SpriteRenderer> pictures = [];
    string look = "";
    bool isWaiting;

    public SpriteRenderer body { get; set; } = null!;

    public SpriteRenderer face { get; set; } = null!;

    /// <summary>The same face with its eyes shut.</summary>
    public SpriteRenderer blink { get; set; } = null!;

    /// <summary>Breathes and blinks by itself, and hops when the customer is glad.</summary>
    public Animation anim { get; set; } = null!;

    public GuestWay way { get; set; } = null!;

    /// <summary>Rise when the drink is complete.</summary>
    public ParticleSystem hearts { get; set; } = null!;

    /// <summary>The finished drink with the arm around it.</summary>
    public GameObject held { get; set; } = null!;

    /// <inheritdoc cref="held"/>
    public SpriteRenderer drink { get; set; } = null!;

    /// <inheritdoc cref="held"/>
    public SpriteRenderer hand { get; set; } = null!;

    /// <summary>The seat.</summary>
    [Runtime] public int index { get; private set; }

    [Runtime] public int id { get; private set; }

    /// <summary>The end of the counter that the customer is coming from or leaving to; null while he does neither.</summary>
    [Runtime] public Vector3? Door { get; private set; }

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    BoxInfo Seat => GameControl.I!.Level.Boxes[BoxControl.BoxOfOrder(index)];

    public void SetData(int slot, int id)
    {
        (index, this.id) = (slot, id);
        look = Atlas + ConfigMgr.Instance.GetCharacterConfigByID(id)?.Body;
        body.Sprite = BundleStore.Content.Sprite(look);
        hearts.Transform.Position = PlaceOf(CharacterInfoSO.Top) + behindHair;
        held.SetActive(false);
        ChangeCharacterState(CharacterState.IDLE);
        way.Show(id, isHappy: false);
    }

    /// <summary>Where a part of this customer is in the world, as <see cref="CharacterInfoSO"/> names it.</summary>
    public Vector3 PlaceOf(string part) => Transform.TransformPoint(CharacterInfoSO.PlaceOf(look[Atlas.Length..], part) * anim.Transform.LocalScale);

    public void ChangeCharacterState(CharacterState state)
    {
        face.Sprite = BundleStore.Content.Sprite(look + state switch { CharacterState.HAPPY => "_hp", CharacterState.ANGRY => "_angry", _ => "_idle" });
        blink.Sprite = state == CharacterState.IDLE ? BundleStore.Content.Sprite(look + "_blink") : face.Sprite;
    }

    /// <summary>Walks to the seat and orders.</summary>
    /// <param name="pause">Until the seat is ready.</param>
    public void DOEnter(float pause = 0) => Do(Enter(pause));

    /// <summary>Leaves, and the next customer of the seat comes.</summary>
    public void DOExit() => Do(Exit());

    protected override void Awake() => anim.GameObject.GetComponentsInChildren(pictures, includeInactive: true);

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
        if (!way.Show(id, isHappy: true))
            Animate("hop");
        if (orderDone)
            hearts.Play();
        Do(BeHappy(orderDone));
    }

    /// <summary>Takes the finished drink and has a first sip. Who is leaving already goes without it.</summary>
    public void Take(Sprite finished)
    {
        if (!isWaiting)
            return;
        (drink.Sprite, hand.Sprite) = (finished, BundleStore.Content.Sprite(look + "-hand"));
        face.Sprite = blink.Sprite = BundleStore.Content.Sprite(look + "-cup");
        held.SetActive(true);
        Animate("take");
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
        PassDoor(null);
        StartRoutine(steps);
    }

    /// <summary>Customers go through a door one after the other.</summary>
    IEnumerator WaitForDoor()
    {
        while (Door == null)
        {
            PassDoor(GameControl.I!.customers.FreeDoor(Transform.Parent!.Position.X));
            if (Door == null)
                yield return null;
        }
    }

    void PassDoor(Vector3? door)
    {
        if (Door.HasValue != door.HasValue)
            foreach (var picture in pictures)
                picture.SortingOrder += door.HasValue ? -StepBack : StepBack;
        Door = door;
    }

    IEnumerator Enter(float pause)
    {
        Seat.canPutCard = false;
        yield return Engine.Wait.Seconds(pause);
        yield return WaitForDoor();
        Transform.Position = Door!.Value;
        if (!ILevelScreen.Current.IsOutOfSight)
            AudioControl.I.PlayAudio(AudioDefine.CharacterMove, GameObject);
        Animate("walk");
        yield return Transform.LocalMoveTo(Vector3.Zero, WalkTime).Eased(Ease.OutCubic);
        PassDoor(null);
        Seat.canPutCard = isWaiting = true;
        GameControl.I!.ShowHints();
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
        while (orderDone && ITutorial.Current.IsPouring)
            yield return null;
        if (orderDone)
        {
            MsgDispatcher.SendMessage(GlobalEventType.StartNextOrderRefresh, index);
            yield break;
        }
        ChangeCharacterState(CharacterState.IDLE);
        way.Show(id, isHappy: false);
        yield return Wait();
    }

    IEnumerator Exit()
    {
        AudioControl.I.PlayAudio(AudioDefine.CharacterExit, GameObject);
        isWaiting = false;
        GameControl.I!.ShowHints();
        MsgDispatcher.SendMessage(GlobalEventType.FreshMaterialAnimation, index, false);
        yield return Engine.Wait.Seconds(PauseBeforeLeaving);
        yield return WaitForDoor();
        Animate(held.ActiveSelf ? "carry" : "walk");
        yield return Transform.MoveTo(Door!.Value, WalkTime).Eased(Ease.InCubic);
        PassDoor(null);
        SetData(index, GameControl.I!.Level.CharacterAt(index));
        yield return Enter(0);
    }
}
