using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>A place on the screen, in pixels.</summary>
public delegate void OnTouchHandle(float x, float y);

public delegate void OnMulTouchHandle(int count, IReadOnlyList<MulTouchData> points);

/// <summary>Turns fingers, mouse and keys into events: press, release, click, pinch and so on.</summary>
public sealed class InputManager : Component
{
    /// <summary>How far a click may move.</summary>
    const float MoveStep = 50;

    const float PixelsPerScaleStep = 50;

    static readonly Key[] keys = Enum.GetValues<Key>();
    static InputManager? instance;

    readonly List<MulTouchData> points = [];
    readonly List<Key> heldKeys = [];
    Vector2 pressStart;
    float? spread;

    public static InputManager Instance => Helper.Single(ref instance);

    public event OnTouchHandle? TouchBegin, TouchHold, TouchMove, TouchEnd, Click;

    public event OnMulTouchHandle? MulTouchHold, MulTouchMove;

    /// <summary>A second finger has come.</summary>
    public event Action? MulTouchBegin;

    /// <summary>The last finger is gone, of several or of one.</summary>
    public event Action? MulTouchEnd;

    /// <summary>Two fingers spread (above 0) or close, or the wheel turns.</summary>
    public event Action<float>? Scale;

    public event Action<Key>? KeyDown, KeyUp;

    /// <summary>Raised every frame while keys are down.</summary>
    public event Action<IReadOnlyList<Key>>? KeyHold;

    /// <summary>Tells in words what each finger does, for those who look for a lost touch.</summary>
    public event Action<string>? TouchDebug;

    /// <summary>Where the last finger was.</summary>
    [Runtime] public float MouseX { get; private set; }

    /// <inheritdoc cref="MouseX"/>
    [Runtime] public float MouseY { get; private set; }

    /// <summary>How many fingers touch the screen.</summary>
    [Runtime] public int MulTouchLen { get; private set; }

    /// <summary>Forgets all listeners.</summary>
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
        if (touches.Count != 1)
            ReadFingers(touches);
        else
        {
            spread = null;
            ReadFinger(touches[0]);
        }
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

    void ReadFinger(Touch touch)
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
                if (Vector2.Distance(pressStart, touch.Position) < MoveStep)
                    Raise(Click, touch.Position);
                break;
        }
    }

    void ReadFingers(IReadOnlyList<Touch> touches)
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
            spread = null;
            return;
        }
        if (spread == null)
            Safely.Each(MulTouchBegin, 0, static (handler, _) => handler());
        Safely.Each(moved ? MulTouchMove : MulTouchHold, points, static (handler, points) => handler(points.Count, points));
        var before = spread;
        spread = Vector2.Distance(new(points[0].x, points[0].y), new(points[1].x, points[1].y));
        if ((spread - before) / PixelsPerScaleStep is { } change and not 0)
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
