using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

public enum CharacterState { IDLE, ANGRY, HAPPY }

/// <summary>A guest at the counter: walks in, waits, is happy about each ingredient, and leaves with the drink.</summary>
public sealed class CharacterMono : Component
{
    const string Atlas = "Character/";
    const float WalkTime = 0.5f;
    const float PauseBeforeLeaving = 0.3f;

    /// <summary>Where the hearts appear, measured from the top of the hair.</summary>
    static readonly Vector3 behindHair = new(0, -0.4f, 0);

    /// <summary>How far the sorting order of a walking guest is lowered, so that the guest passes behind those who sit.</summary>
    const int SortingOrdersBehind = 5;

    readonly List<SpriteRenderer> pictures = [];
    string look = "";
    bool isWaiting, isHappy;

    public SpriteRenderer body { get; set; } = null!;

    public SpriteRenderer face { get; set; } = null!;

    /// <summary>The face with closed eyes.</summary>
    public SpriteRenderer blink { get; set; } = null!;

    /// <summary>The animations of the body, such as breathing, walking and hopping.</summary>
    public Animation anim { get; set; } = null!;

    /// <summary>The special animations that some guests have.</summary>
    public GuestWay way { get; set; } = null!;

    /// <summary>The hearts that rise when the drink is complete.</summary>
    public ParticleSystem hearts { get; set; } = null!;

    /// <summary>The parent of <see cref="drink"/> and <see cref="hand"/>, shown when the guest has got the drink.</summary>
    public GameObject held { get; set; } = null!;

    public SpriteRenderer drink { get; set; } = null!;

    public SpriteRenderer hand { get; set; } = null!;

    /// <summary>The number of the guest's seat, from 0.</summary>
    [Runtime] public int index { get; private set; }

    [Runtime] public int id { get; private set; }

    /// <summary>The end of the counter where the guest is entering or leaving; null for a guest who does neither.</summary>
    [Runtime] public Vector3? Door { get; private set; }

    BoxInfo Seat => GameControl.I!.Level.Boxes[BoxControl.BoxOfOrder(index)];

    public void SetData(int slot, int id)
    {
        index = slot;
        this.id = id;
        look = Atlas + Tables.GetCharacterConfigByID(id)?.Body;
        body.Sprite = BundleStore.Content.Sprite(look);
        hearts.Transform.Position = PlaceOf(CharacterInfoSO.Top) + behindHair;
        held.SetActive(false);
        ChangeCharacterState(CharacterState.IDLE);
        way.Show(id, isHappy: false);
    }

    /// <summary>Returns a position on the guest's body in the world, by its name in <see cref="CharacterInfoSO"/>.</summary>
    public Vector3 PlaceOf(string part) => Transform.TransformPoint(CharacterInfoSO.PlaceOf(look[Atlas.Length..], part) * anim.Transform.LocalScale);

    public void ChangeCharacterState(CharacterState state)
    {
        var mood = state switch { CharacterState.HAPPY => "_hp", CharacterState.ANGRY => "_angry", _ => "_idle" };
        face.Sprite = BundleStore.Content.Sprite(look + mood);
        blink.Sprite = state == CharacterState.IDLE ? BundleStore.Content.Sprite(look + "_blink") : face.Sprite;
    }

    /// <summary>Sends the guest to the seat, where they order.</summary>
    /// <param name="pause">Seconds to wait first, until the seat has opened.</param>
    public void DOEnter(float pause = 0) => StartActivity(Enter(pause));

    /// <summary>Sends the guest away. The next guest enters afterwards.</summary>
    public void DOExit() => StartActivity(Exit());

    protected override void Awake() => anim.GameObject.GetComponentsInChildren(pictures, includeInactive: true);

    /// <summary>
    /// Sends the message about the order again, for a screen that opened later. A guest who is still on the way sends it on
    /// arrival.
    /// </summary>
    public void RepeatOrder()
    {
        if (isWaiting)
            MsgDispatcher.SendMessage(GlobalEventType.FreshMaterialAnimation, index, true);
    }

    /// <summary>
    /// Plays the guest's reaction to an ingredient, or to the last one of the order. A guest who is still happy about an
    /// ingredient only reacts to the last one.
    /// </summary>
    public void HasComitCard(bool orderDone)
    {
        if (isHappy && !orderDone)
            return;
        ChangeCharacterState(CharacterState.HAPPY);
        if (!way.Show(id, isHappy: true))
            Animate("hop");
        if (orderDone)
            hearts.Play();
        StartActivity(BeHappy(orderDone));
    }

    /// <summary>Gives the guest the finished drink, for a first sip. Does nothing if the guest is already leaving.</summary>
    public void Take(Sprite finished)
    {
        if (!isWaiting)
            return;
        drink.Sprite = finished;
        hand.Sprite = BundleStore.Content.Sprite(look + "-hand");
        var drinkingFace = BundleStore.Content.Sprite(look + "-cup");
        face.Sprite = drinkingFace;
        blink.Sprite = drinkingFace;
        held.SetActive(true);
        Animate("take");
    }

    /// <summary>Plays a clip once, then continues with breathing.</summary>
    void Animate(string clip)
    {
        anim.Play(clip);
        anim.Queue("idle");
    }

    /// <summary>Starts a new activity, and stops the current one.</summary>
    void StartActivity(IEnumerator steps)
    {
        StopRoutines();
        Tween.KillAll(Transform);
        SetDoor(null);
        isHappy = false;
        StartRoutine(steps);
    }

    /// <summary>Waits until a door is free, and occupies it.</summary>
    IEnumerator WaitForDoor()
    {
        while (Door == null)
        {
            SetDoor(GameControl.I!.customers.FreeDoor(Transform.Parent!.Position.X));
            if (Door == null)
                yield return null;
        }
    }

    /// <summary>Occupies a door, where the guest is drawn behind those who sit, or leaves it if the argument is null.</summary>
    void SetDoor(Vector3? door)
    {
        if (Door.HasValue != door.HasValue)
            foreach (var picture in pictures)
                picture.SortingOrder += door.HasValue ? -SortingOrdersBehind : SortingOrdersBehind;
        Door = door;
    }

    IEnumerator Enter(float pause)
    {
        Seat.canPutCard = false;
        yield return Wait.Seconds(pause);
        yield return WaitForDoor();
        Transform.Position = Door!.Value;
        if (!ILevelScreen.Current.IsOutOfSight)
            AudioControl.I.PlayAudio(AudioDefine.CharacterMove, GameObject);
        Animate("walk");
        yield return Transform.LocalMoveTo(Vector3.Zero, WalkTime).Eased(Ease.OutCubic);
        SetDoor(null);
        Seat.canPutCard = true;
        isWaiting = true;
        GameControl.I!.ShowHints();
        RepeatOrder();
        yield return GetAngryLater();
    }

    IEnumerator GetAngryLater()
    {
        if (Tables.Process?.isOpenAgrEmjoyChange != 1)
            yield break;
        yield return Wait.Seconds((float)Settings.IdleToAngryTime);
        ChangeCharacterState(CharacterState.ANGRY);
    }

    IEnumerator BeHappy(bool orderDone)
    {
        isHappy = true;
        yield return Wait.Seconds(orderDone ? Settings.HappyToExitTime / 1000f : (float)Settings.HappyToIdelTime);
        while (orderDone && ITutorial.Current.IsPouring)
            yield return null;
        if (orderDone)
        {
            MsgDispatcher.SendMessage(GlobalEventType.StartNextOrderRefresh, index);
            yield break;
        }
        isHappy = false;
        ChangeCharacterState(CharacterState.IDLE);
        way.Show(id, isHappy: false);
        yield return GetAngryLater();
    }

    IEnumerator Exit()
    {
        AudioControl.I.PlayAudio(AudioDefine.CharacterExit, GameObject);
        isWaiting = false;
        GameControl.I!.ShowHints();
        MsgDispatcher.SendMessage(GlobalEventType.FreshMaterialAnimation, index, false);
        yield return Wait.Seconds(PauseBeforeLeaving);
        yield return WaitForDoor();
        Animate(held.ActiveSelf ? "carry" : "walk");
        yield return Transform.MoveTo(Door!.Value, WalkTime).Eased(Ease.InCubic);
        SetDoor(null);
        SetData(index, GameControl.I!.Level.CharacterAt(index));
        yield return Enter(0);
    }
}
