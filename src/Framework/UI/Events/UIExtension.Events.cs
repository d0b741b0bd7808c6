using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Short ways to handle the events of a screen's objects, and to change their texts, sprites and looks. Null objects are ignored.
/// </summary>
public static partial class UIExtension
{
    // A new handler replaces the previous one. Only buttons and other widgets, further below, keep all their handlers.
    extension(GameObject? target)
    {
        public void AddClick(Action action) => Listener(target)?.onClick = _ => action();

        public void AddClick<T1>(Action<T1> action, T1 arg) => Listener(target)?.onClick = _ => action(arg);

        public void AddClick<T1, T2>(Action<T1, T2> action, T1 arg1, T2 arg2) => Listener(target)?.onClick = _ => action(arg1, arg2);

        /// <summary>Passes the argument and the event to the action.</summary>
        public void AddClick(Action<object?, PointerEvent> action, object? arg = null) => Listener(target)?.onClick = e => action(arg, e);

        public void AddEnter(Action action) => Listener(target)?.onEnter = _ => action();

        public void AddExit(Action action) => Listener(target)?.onExit = _ => action();

        public void AddDown(Action action) => Listener(target)?.onDown = _ => action();

        public void AddUp(Action action) => Listener(target)?.onUp = _ => action();

        public void AddDragEnd(Action action)
        {
            if (target != null)
                DragEventListener.Get(target).onEndDrag = _ => action();
        }
    }

    extension(Component? target)
    {
        public void AddClick(Action action) => target?.GameObject.AddClick(action);

        public void AddClick<T1>(Action<T1> action, T1 arg) => target?.GameObject.AddClick(action, arg);

        public void AddClick<T1, T2>(Action<T1, T2> action, T1 arg1, T2 arg2) => target?.GameObject.AddClick(action, arg1, arg2);

        public void AddClick(Action<object?, PointerEvent> action, object? arg = null) => target?.GameObject.AddClick(action, arg);

        public void AddEnter(Action action) => target?.GameObject.AddEnter(action);

        public void AddExit(Action action) => target?.GameObject.AddExit(action);
    }

    /// <summary>
    /// Adds a handler. After each click, <see cref="GlobalEventType.GF_UIButtonClick"/> is sent to the whole game.
    /// </summary>
    public static void AddClick(this Button? button, Action action)
    {
        button?.Clicked += Click;

        void Click()
        {
            action();
            MsgDispatcher.SendMessage(GlobalEventType.GF_UIButtonClick, button);
        }
    }

    public static void AddChange(this Dropdown? dropdown, Action<int> action) => dropdown?.ValueChanged += action;

    public static void AddChange(this Toggle? toggle, Action<bool, Toggle> action)
    {
        toggle?.ValueChanged += Change;

        void Change(bool isOn) => action(isOn, toggle);
    }

    /// <summary>The action receives the scroll position, from 0 to 1 in both directions.</summary>
    public static void AddChange(this ScrollRect? scroll, Action<Vector2> action) => scroll?.ValueChanged += action;

    public static void AddChange(this Slider? slider, Action<float> action) => slider?.ValueChanged += action;

    public static void AddChange(this InputField? field, Action<string> action) => field?.ValueChanged += action;

    static EventListener? Listener(GameObject? target) => target == null ? null : EventListener.Get(target);
}
