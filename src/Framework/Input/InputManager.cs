using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Called with a position on the screen, in pixels.</summary>
public delegate void OnTouchHandle(float x, float y);

public delegate void OnMulTouchHandle(int count, IReadOnlyList<MulTouchData> points);

/// <summary>Raises events for touches, the mouse and the keyboard: press, release, click, pinch and so on.</summary>
public sealed class InputManager : Component
{
    /// <summary>Largest distance between press and release that still counts as a click.</summary>
    const float MaxClickPixels = 50;

    const float PixelsPerScaleStep = 50;

    static readonly Key[] keys = Enum.GetValues<Key>();
    static InputManager? instance;

    readonly List<MulTouchData> points = [];
    readonly List<Key> heldKeys = [];
    Vector2 pressStart;

    /// <summary>Distance between the first two fingers in pixels; null if there are fewer.</summary>
    float? fingerDistance;

    public static InputManager Instance => Helper.Single(ref instance);

    /// <summary>Raised for a single finger or the mouse. A press with little movement is also a click.</summary>
    public event OnTouchHandle? TouchBegin, TouchHold, TouchMove, TouchEnd, Click;

    /// <summary>Raised every frame while several fingers touch the screen, depending on whether any of them moves.</summary>
    public event OnMulTouchHandle? MulTouchHold, MulTouchMove;

    /// <summary>Raised when a second finger touches the screen.</summary>
    public event Action? MulTouchBegin;

    /// <summary>Raised when no finger touches the screen any more, even if there was only one.</summary>
    public event Action? MulTouchEnd;

    /// <summary>Raised when two fingers pinch or the mouse wheel turns. Positive while the fingers move apart.</summary>
    public event Action<float>? Scale;

    public event Action<Key>? KeyDown, KeyUp;

    /// <summary>Raised every frame while keys are held down.</summary>
    public event Action<IReadOnlyList<Key>>? KeyHold;

    /// <summary>Raised with a description of each touch that changes, to find the cause of lost touches.</summary>
    public event Action<string>? TouchDebug;

    /// <summary>Last position of the first finger or the mouse, in pixels.</summary>
    [Runtime] public float MouseX { get; private set; }

    /// <inheritdoc cref="MouseX"/>
    [Runtime] public float MouseY { get; private set; }

    /// <summary>Number of fingers on the screen.</summary>
    [Runtime] public int MulTouchLen { get; private set; }

    /// <summary>Removes all listeners.</summary>
    public static void Shutdown()
    {
        instance.OrNull()?.GameObject.Destroy();
        instance = null;
    }

    protected override void Update()
    {
        ReadTouches();
        if (Input.Wheel.Y != 0)
            Raise(Scale, Input.Wheel.Y);
        ReadKeys();
    }

    void ReadTouches()
    {
        var touches = Input.Touches;
        if (touches.Count == 1)
        {
            fingerDistance = null;
            ReadOneFinger(touches[0]);
        }
        else
            ReadSeveralFingers(touches);
        if (MulTouchLen > 0 && touches.Count == 0)
            Safely.Each(MulTouchEnd, 0, static (handler, _) => handler());
        MulTouchLen = touches.Count;
        if (touches.Count > 0)
            (MouseX, MouseY) = (touches[0].Position.X, touches[0].Position.Y);
        if (TouchDebug != null)
            foreach (var touch in touches)
                if (touch.Phase != TouchPhase.Stationary)
                    Raise(TouchDebug, $"{touch.Id} {touch.Phase} {touch.Position}");
    }

    void ReadOneFinger(Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                pressStart = touch.Position;
                Raise(TouchBegin, touch.Position);
                break;
            case TouchPhase.Moved:
                Raise(TouchMove, touch.Position);
                break;
            case TouchPhase.Stationary:
                Raise(TouchHold, touch.Position);
                break;
            case TouchPhase.Ended:
                Raise(TouchEnd, touch.Position);
                if (Vector2.Distance(pressStart, touch.Position) < MaxClickPixels)
                    Raise(Click, touch.Position);
                break;
        }
    }

    void ReadSeveralFingers(IReadOnlyList<Touch> touches)
    {
        var moved = false;
        points.Clear();
        for (var i = 0; i < touches.Count; i++)
            if (!touches[i].IsOver)
            {
                points.Add(new(i, touches[i].Position.X, touches[i].Position.Y));
                moved |= touches[i].Phase == TouchPhase.Moved;
            }
        if (points.Count < 2)
        {
            fingerDistance = null;
            return;
        }
        if (fingerDistance == null)
            Safely.Each(MulTouchBegin, 0, static (handler, _) => handler());
        Safely.Each(moved ? MulTouchMove : MulTouchHold, points, static (handler, points) => handler(points.Count, points));
        var before = fingerDistance;
        fingerDistance = Vector2.Distance(new(points[0].x, points[0].y), new(points[1].x, points[1].y));
        var change = (fingerDistance - before) / PixelsPerScaleStep ?? 0;
        if (change != 0)
            Raise(Scale, change);
    }

    void ReadKeys()
    {
        foreach (var key in keys)
        {
            if (Input.WasPressed(key))
            {
                heldKeys.Add(key);
                Raise(KeyDown, key);
            }
            if (Input.WasReleased(key))
            {
                heldKeys.Remove(key);
                Raise(KeyUp, key);
            }
        }
        if (heldKeys.Count > 0)
            Raise(KeyHold, heldKeys);
    }

    static void Raise(OnTouchHandle? handlers, Vector2 at) => Safely.Each(handlers, at, static (handler, at) => handler(at.X, at.Y));

    static void Raise<T>(Action<T>? handlers, T value) => Safely.Each(handlers, value, static (handler, value) => handler(value));
}
