using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// A screen or pop-up, opened and closed through <see cref="UIModule"/>. Constructors set the layer and the animations.
/// </summary>
public abstract class BaseUI : UIObject
{
    /// <summary>The sounds of a screen that comes or goes, by their numbers in the table of sounds.</summary>
    public const int Opens = 1025, Closes = 1026;

    /// <summary>Seconds in which a screen that came by itself takes no tap and no key: it was meant for what lies behind.</summary>
    const float DeafTime = 0.8f;

    /// <summary>The last of them, in which its buttons come: nobody taps what is not there yet.</summary>
    const float ButtonTime = 0.2f;

    readonly List<(GameObject Shown, Action Leave)> waysOut = [];
    bool isLeaving, isLeft;
    int countdown;

    public EUINode UINode { get; protected set; } = EUINode.UIWindow;

    public EUIAnim OpenAnim { get; protected set; }

    public EUIAnim CloseAnim { get; protected set; }

    /// <summary>Heard when the screen comes and when it goes; 0 for silence.</summary>
    public int OpenSound { get; protected set; } = Opens;

    /// <inheritdoc cref="OpenSound"/>
    public int CloseSound { get; protected set; } = Closes;

    /// <summary>Covers everything while the template loads.</summary>
    public bool EnableLoading { get; protected set; }

    /// <summary>Called when the screen closes itself.</summary>
    public Action? CloseAction { get; set; }

    /// <summary>Its place among the windows, 1 being the lowest; 0 on other layers.</summary>
    internal int WindowDepth { get; set; }

    /// <summary>What it was opened with.</summary>
    public object[] args { get; private set; } = [];

    /// <summary>For so many seconds a player may still tap at the cross of a pop-up that goes by itself; 0 where he knows at once.</summary>
    protected virtual float TimeToNotice => 1;

    /// <summary>The player did not ask for it, and may be in the middle of a move.</summary>
    protected virtual bool ComesByItself => false;

    /// <summary>A pop-up whose ways out were not taken.</summary>
    bool GoesByItself => isInstance && WindowDepth == 0 && waysOut.Count > 0 && !isLeft && TimeToNotice > 0;

    static UIModule Module => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The first of the opening arguments that is of this type.</summary>
    public T? GetArg<T>() => args.OfType<T>().FirstOrDefault();

    public T? GetArg<T>(int index) => index < args.Length ? (T)args[index] : default;

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        MsgDispatcher.SendMessage(GlobalEventType.GF_VisibleUI, this, visible);
    }

    public override void Dispose()
    {
        Tween.KillAll(this);
        base.Dispose();
        args = [];
    }

    /// <summary>Closes the screen from within.</summary>
    public virtual void CloseSelf()
    {
        CloseAction?.Invoke();
        Module.CloseForName(GetType().Name);
    }

    /// <summary>
    /// What Escape does: it presses the button with a <see cref="BackKey"/>, else it does what a tap on one of those would
    /// that <see cref="LeaveBy"/> names. While the screen takes no taps, it does nothing.
    /// </summary>
    /// <returns>False when it has neither. A screen whose ways out are hidden just now goes on.</returns>
    public virtual bool GoBack()
    {
        if (gameObject.GetComponent<CanvasGroup>() is { Interactable: false })
            return true;
        if (gameObject.GetComponentsInChildren<BackKey>() is [.., var key])
            key.GetComponent<Button>()?.Click();
        else if (waysOut.Find(static way => way.Shown.ActiveInHierarchy).Leave is { } leave)
            leave();
        else
            return waysOut.Count > 0;
        return true;
    }

    /// <summary>Done when the screen's objects are there, or when it was closed before.</summary>
    public virtual async Task Await()
    {
        while (!gameObject.Exists() && !m_isDispose)
            await Task.Yield();
        if (gameObject.Exists())
            MsgDispatcher.SendMessage(GlobalEventType.GF_LoadUIOver, this);
    }

    /// <inheritdoc cref="Await"/>
    public virtual IEnumerator AwaitIEnumerator()
    {
        yield return Await();
    }

    /// <summary>Calls now, and then every second for as long as the screen is open.</summary>
    protected void EverySecond(Action tick)
    {
        World.Current.Routines.Start(Tick(), this);

        IEnumerator Tick()
        {
            // The first call may close the screen.
            while (!isLeaving)
            {
                tick();
                yield return Wait.RealSeconds(1);
            }
        }
    }

    /// <summary>Tells how many seconds are left: now, and every second down to 0, also while the game stands still.</summary>
    protected void CountDown(int seconds, Action<int> tell)
    {
        StopCountdown();
        tell(seconds);
        countdown = GameFrameEntry.GetModule<TimeModule>().SetCountDown(seconds, _ => tell(0), (_, left) => tell(left));
    }

    protected virtual IEnumerator OpenAnimCustomize()
    {
        yield break;
    }

    protected virtual IEnumerator CloseAnimCustomize()
    {
        yield break;
    }

    /// <summary>Lets a tap on any of these close the screen.</summary>
    protected void CloseBy(params ReadOnlySpan<string> names) => LeaveBy(CloseSelf, names);

    /// <summary>The same for a screen that does more before it closes.</summary>
    protected void LeaveBy(Action leave, params ReadOnlySpan<string> names)
    {
        Action go = () =>
        {
            isLeft = true;
            leave();
        };
        foreach (var name in names)
        {
            if (Get(name) is not { } way)
                continue;
            if (way.GetComponent<Button>() is { } button)
                button.AddClick(go);
            else
                way.AddClick(go);
            waysOut.Add((way, go));
        }
    }

    /// <summary>Called when the opening animation is over.</summary>
    protected virtual void OpenLater() { }

    /// <summary>Called first of all when the screen closes, also while it still loads and has no objects.</summary>
    protected virtual void CloseBefore() { }

    protected virtual void showLoading() => Module.ShowLoading(this, EnableLoading);

    protected virtual void closeLoading() => Module.ShowLoading(this, false);

    internal void Open(object[] arguments)
    {
        args = arguments;
        showLoading();
        Module.LoadUI(UIPath, UINode.ToString(), OnLoaded);
    }

    /// <summary>Goes with its animation. From now on it takes no more taps, but nothing behind it does either.</summary>
    internal void Close(bool isHeard = true, bool isSeen = true)
    {
        Leave();
        if (isInstance && isHeard)
            AudioControl.I.PlayAudio(CloseSound);
        if (isHeard && GoesByItself)
            ShadeWaysOut();
        World.Current.Routines.Start(Closing(isSeen), this);
    }

    /// <summary>Goes at once.</summary>
    internal void CloseNow()
    {
        Leave();
        Vanish();
    }

    void OnLoaded(GameObject? instance)
    {
        if (isLeaving || instance == null)
        {
            instance?.Destroy();
            GiveUp();
            return;
        }
        try
        {
            instance.AddComponent<ScreenRoot>().Screen = this;
            initGameObject(instance);
            Module.Arrange(this);
            if (WindowDepth > 0)
                Sort(instance.GetOrAddComponent<Canvas>());
            closeLoading();
            AudioControl.I.PlayAudio(OpenSound);
            Refresh();
            if (isLeaving)
                return;
            if (ComesByItself)
                World.Current.Routines.Start(BeDeaf(), this);
            World.Current.Routines.Start(Opening(), this);
        }
        catch (Exception error)
        {
            Log.Error(this, error);
            GiveUp();
        }
    }

    /// <summary>A screen that cannot be shown is not left behind.</summary>
    void GiveUp()
    {
        CloseAnim = EUIAnim.None;
        if (!isLeaving)
            Module.CloseForName(GetType().Name);
    }

    void Sort(Canvas canvas)
    {
        canvas.OverrideSorting = true;
        canvas.SortingLayer = nameof(EUINode.UIWindow);
        canvas.SortingOrder = Module.UIWindowCanvasSortingOrderBy300 ? (WindowDepth - 1) * 200 + 100 : (WindowDepth - 1) * 3 + 10;
    }

    IEnumerator Opening()
    {
        var animation = Animate(OpenAnim, OpenAnimCustomize);
        if (!animation.IsDone)
            yield return animation;
        OpenLater();
        MsgDispatcher.SendMessage(GlobalEventType.OpenUI, this);
    }

    IEnumerator BeDeaf()
    {
        var group = gameObject.GetOrAddComponent<CanvasGroup>();
        group.Interactable = false;
        List<(Transform Button, Vector3 Size)> buttons =
            [.. gameObject.GetComponentsInChildren<Button>().Where(static button => button.GetComponent<Dim>() == null).Select(static button => (button.Transform, button.Transform.LocalScale))];
        buttons.ForEach(static hidden => hidden.Button.LocalScale = Vector3.Zero);
        yield return Wait.RealSeconds(DeafTime - ButtonTime);
        buttons.ForEach(static hidden => hidden.Button.ScaleTo(hidden.Size, ButtonTime).Eased(Ease.OutBack).Unscaled());
        yield return Wait.RealSeconds(ButtonTime);
        group.Interactable = true;
    }

    IEnumerator Closing(bool isSeen)
    {
        if (isInstance && isSeen)
        {
            var animation = Animate(CloseAnim, CloseAnimCustomize);
            if (!animation.IsDone)
                yield return animation;
        }
        m_isDispose = true;
        yield return Wait.EndOfFrame;
        Safely.Call(this, static screen => screen.SetVisible(false));
        Vanish();
        MsgDispatcher.SendMessage(GlobalEventType.CloseUI, this);
    }

    /// <summary>What stays in their places, unseen, takes the taps that were meant for them. All else behind the pop-up can be touched.</summary>
    void ShadeWaysOut()
    {
        foreach (var (way, _) in waysOut)
        {
            if (!way.ActiveInHierarchy || way.GetComponent<Dim>() != null)
                continue;
            var shade = GameObject.Rect("shade", transform.Parent);
            shade.RectTransform.SetSize(way.RectTransform.Size);
            shade.Transform.Position = way.Transform.TransformPoint(new(way.RectTransform.Rect.Center, 0));
            shade.Transform.SiblingIndex = transform.SiblingIndex;
            shade.AddComponent<Image>().Color = default;
            Tween.Call(TimeToNotice, shade.Destroy).Unscaled().OwnedBy(shade);
        }
    }

    /// <summary>A routine of its own: what follows the animation follows it also when it fails.</summary>
    Routine Animate(EUIAnim anim, Func<IEnumerator> customized) =>
        World.Current.Routines.Start(anim == EUIAnim.Customize ? customized() : Module.UIAnim(gameObject, anim), this);

    void Leave()
    {
        isLeaving = true;
        World.Current.Routines.StopAll(this);
        Tween.KillAll(this);
        StopCountdown();
        Module.ShowLoading(this, false);
        if (isInstance)
            gameObject.GetOrAddComponent<CanvasGroup>().Interactable = false;
        Safely.Call(this, static screen => screen.CloseBefore());
    }

    void StopCountdown()
    {
        if (countdown > 0)
            GameFrameEntry.GetModule<TimeModule>().RemoveTime(countdown);
    }

    void Vanish()
    {
        m_isDispose = true;
        gameObject?.Destroy();
        Safely.Call(this, static screen => screen.Dispose());
    }
}
