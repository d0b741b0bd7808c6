using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Screen or pop-up, which <see cref="UIModule"/> opens and closes. The constructor of a derived class sets the layer and the
/// animations.
/// </summary>
public abstract class BaseUI : UIObject
{
    /// <summary>Numbers of the default sounds for opening and closing a screen, in the table of sounds.</summary>
    public const int DefaultOpenSound = 1025, DefaultCloseSound = 1026;

    /// <summary>
    /// Seconds for which a screen that opens by itself ignores taps and keys, because they were meant for whatever is behind it.
    /// </summary>
    const float IgnoreInputSeconds = 0.8f;

    /// <summary>
    /// Seconds without any touch before the buttons of such a screen appear. Until then, the player may still be moving cards.
    /// </summary>
    const float QuietSeconds = 0.4f;

    /// <summary>
    /// Seconds at the end of <see cref="IgnoreInputSeconds"/> in which the buttons appear. Before that, there is nothing to tap.
    /// </summary>
    const float ShowButtonsSeconds = 0.2f;

    readonly List<(GameObject Button, Action Close)> closeButtons = [];
    bool isClosing, isClosedByPlayer;
    int countdown;

    public EUINode UINode { get; protected set; } = EUINode.UIWindow;

    public EUIAnim OpenAnim { get; protected set; }

    public EUIAnim CloseAnim { get; protected set; }

    /// <summary>Number of the sound for opening or closing the screen; 0 for none.</summary>
    public int OpenSound { get; protected set; } = DefaultOpenSound;

    /// <inheritdoc cref="OpenSound"/>
    public int CloseSound { get; protected set; } = DefaultCloseSound;

    /// <summary>Whether a cover blocks everything else while the template is loading.</summary>
    public bool EnableLoading { get; protected set; }

    /// <summary>Called by <see cref="CloseSelf"/>, before the screen closes.</summary>
    public Action? CloseAction { get; set; }

    /// <summary>Position among the windows, where 1 is the lowest; 0 on other layers.</summary>
    internal int WindowDepth { get; set; }

    /// <summary>Arguments with which the screen was opened.</summary>
    public object[] args { get; private set; } = [];

    /// <summary>
    /// Seconds for which taps on the close buttons are still caught after a pop-up has closed by itself, because the player may
    /// not have noticed yet. 0 if the player expects the pop-up to close.
    /// </summary>
    protected virtual float StrayTapSeconds => 1;

    /// <summary>Whether the screen opens by itself. The player may then be in the middle of a move.</summary>
    protected virtual bool OpensAutomatically => false;

    /// <summary>Whether a pop-up is closing although the player has not tapped any of its close buttons.</summary>
    bool ClosesAutomatically => isInstance && WindowDepth == 0 && closeButtons.Count > 0 && !isClosedByPlayer && StrayTapSeconds > 0;

    static UIModule Module => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The first of the <see cref="args"/> that has this type.</summary>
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

    /// <summary>
    /// Closes the screen, as its close buttons do. Unlike <see cref="UIModule.Close{T}"/>, this calls <see cref="CloseAction"/>.
    /// </summary>
    public virtual void CloseSelf()
    {
        CloseAction?.Invoke();
        Module.CloseForName(GetType().Name);
    }

    /// <summary>
    /// Reacts to Escape: presses the button with a <see cref="BackKey"/>, or otherwise the first visible close button. Does
    /// nothing while the screen ignores taps.
    /// </summary>
    /// <returns>False if the screen has no such button, not even a hidden one.</returns>
    public virtual bool GoBack()
    {
        if (gameObject.GetComponent<CanvasGroup>() is { Interactable: false })
            return true;
        if (gameObject.GetComponentsInChildren<BackKey>() is [.., var key])
            key.GetComponent<Button>()?.Click();
        else if (closeButtons.Find(static target => target.Button.ActiveInHierarchy).Close is { } close)
            close();
        else
            return closeButtons.Count > 0;
        return true;
    }

    /// <summary>Waits until the objects of the screen are available, or until it is closed.</summary>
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

    /// <summary>Calls an action immediately, and then every second as long as the screen is open.</summary>
    protected void EverySecond(Action tick)
    {
        World.Current.Routines.Start(Tick(), this);

        IEnumerator Tick()
        {
            // The first call may close the screen.
            while (!isClosing)
            {
                tick();
                yield return Wait.UnscaledSeconds(1);
            }
        }
    }

    /// <summary>
    /// Calls an action with the remaining seconds: immediately, and then every second down to 0. Ignores the time scale.
    /// </summary>
    protected void CountDown(int seconds, Action<int> show)
    {
        StopCountdown();
        show(seconds);
        countdown = GameFrameEntry.GetModule<TimeModule>().SetCountDown(seconds, _ => show(0), (_, left) => show(left));
    }

    protected virtual IEnumerator OpenAnimCustomize()
    {
        yield break;
    }

    protected virtual IEnumerator CloseAnimCustomize()
    {
        yield break;
    }

    /// <summary>Makes objects close the screen when the player taps them.</summary>
    protected void CloseBy(params ReadOnlySpan<string> names) => CloseByAction(CloseSelf, names);

    /// <summary>Like <see cref="CloseBy"/>, but calls an action, which has to close the screen itself.</summary>
    protected void CloseByAction(Action close, params ReadOnlySpan<string> names)
    {
        Action tapped = () =>
        {
            isClosedByPlayer = true;
            close();
        };
        foreach (var name in names)
        {
            if (Get(name) is not { } target)
                continue;
            if (target.GetComponent<Button>() is { } button)
                button.AddClick(tapped);
            else
                target.AddClick(tapped);
            closeButtons.Add((target, tapped));
        }
    }

    /// <summary>Called when the opening animation has finished.</summary>
    protected virtual void OpenLater() { }

    /// <summary>Called first when the screen closes, even if it is still loading and has no objects yet.</summary>
    protected virtual void CloseBefore() { }

    protected virtual void showLoading() => Module.ShowLoading(this, EnableLoading);

    protected virtual void closeLoading() => Module.ShowLoading(this, false);

    internal void Open(object[] arguments)
    {
        args = arguments;
        showLoading();
        Module.LoadUI(UIPath, UINode.ToString(), OnLoaded);
    }

    /// <summary>
    /// Closes the screen with its animation. During that time it ignores taps, but still blocks those on anything behind it.
    /// </summary>
    internal void Close(bool withSound = true, bool withAnimation = true)
    {
        BeginClosing();
        if (isInstance && withSound)
            AudioControl.I.PlayAudio(CloseSound);
        if (withSound && ClosesAutomatically)
            CatchLateTaps();
        World.Current.Routines.Start(Closing(withAnimation), this);
    }

    /// <summary>Closes the screen immediately, without an animation.</summary>
    internal void CloseNow()
    {
        BeginClosing();
        DestroyScreen();
    }

    void OnLoaded(GameObject? instance)
    {
        if (isClosing || instance == null)
        {
            instance?.Destroy();
            CloseAfterError();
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
            if (isClosing)
                return;
            if (OpensAutomatically)
                World.Current.Routines.Start(IgnoreInput(), this);
            World.Current.Routines.Start(Opening(), this);
        }
        catch (Exception error)
        {
            Log.Error(this, error);
            CloseAfterError();
        }
    }

    /// <summary>Closes a screen that cannot be shown.</summary>
    void CloseAfterError()
    {
        CloseAnim = EUIAnim.None;
        if (!isClosing)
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

    IEnumerator IgnoreInput()
    {
        var group = gameObject.GetOrAddComponent<CanvasGroup>();
        group.Interactable = false;
        var buttons = gameObject.GetComponentsInChildren<Button>()
            .Where(static button => button.GetComponent<Dim>() == null)
            .Select(static button => (button.Transform, Scale: button.Transform.LocalScale)).ToList();
        buttons.ForEach(static button => button.Transform.LocalScale = Vector3.Zero);
        for (var end = Time.UnscaledNow + IgnoreInputSeconds - ShowButtonsSeconds; Time.UnscaledNow < end;)
        {
            if (Input.Touches.Count > 0)
                end = Math.Max(end, Time.UnscaledNow + QuietSeconds);
            yield return null;
        }
        buttons.ForEach(static button => button.Transform.ScaleTo(button.Scale, ShowButtonsSeconds).Eased(Ease.OutBack).Unscaled());
        yield return Wait.UnscaledSeconds(ShowButtonsSeconds);
        group.Interactable = true;
    }

    IEnumerator Closing(bool withAnimation)
    {
        if (isInstance && withAnimation)
        {
            var animation = Animate(CloseAnim, CloseAnimCustomize);
            if (!animation.IsDone)
                yield return animation;
        }
        m_isDispose = true;
        yield return Wait.EndOfFrame;
        Safely.Call(this, static screen => screen.SetVisible(false));
        DestroyScreen();
        MsgDispatcher.SendMessage(GlobalEventType.CloseUI, this);
    }

    /// <summary>
    /// Covers the places of the close buttons with invisible objects, which catch late taps. Everything else behind the pop-up
    /// can be tapped.
    /// </summary>
    void CatchLateTaps()
    {
        foreach (var (target, _) in closeButtons)
        {
            if (!target.ActiveInHierarchy || target.GetComponent<Dim>() != null)
                continue;
            var catcher = GameObject.Rect("shade", transform.Parent);
            catcher.RectTransform.SetSize(target.RectTransform.Size);
            catcher.Transform.Position = target.Transform.TransformPoint(new(target.RectTransform.Rect.Center, 0));
            catcher.Transform.SiblingIndex = transform.SiblingIndex;
            catcher.AddComponent<Image>().Color = default;
            Tween.Call(StrayTapSeconds, catcher.Destroy).Unscaled().OwnedBy(catcher);
        }
    }

    /// <summary>Starts an animation as a separate routine, so that the caller continues even if the animation fails.</summary>
    Routine Animate(EUIAnim anim, Func<IEnumerator> customized) =>
        World.Current.Routines.Start(anim == EUIAnim.Customize ? customized() : Module.UIAnim(gameObject, anim), this);

    void BeginClosing()
    {
        isClosing = true;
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

    void DestroyScreen()
    {
        m_isDispose = true;
        gameObject?.Destroy();
        Safely.Call(this, static screen => screen.Dispose());
    }
}
