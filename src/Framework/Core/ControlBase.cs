namespace GameFrame;

/// <summary>The rules and state of one feature; <see cref="MineGameLogicModule"/> holds and drives them.</summary>
public interface IControl
{
    /// <summary>For the controller itself: it is updated either way.</summary>
    bool ActiveUpdate { get; set; }

    void OnInit();

    void Updata(float elapsed, float realElapsed);

    void OnDispose();
}

/// <summary>A controller that is reached from everywhere as <see cref="I"/>.</summary>
public abstract class ControlBase<T> : IControl where T : ControlBase<T>, new()
{
    static T? instance;

    /// <summary>Made on first use, and anew after it was disposed of.</summary>
    public static T I => instance ??= new T();

    public bool ActiveUpdate { get; set; }

    public virtual void OnInit() { }

    public virtual void Updata(float elapsed, float realElapsed) { }

    public virtual void OnDispose() => instance = null;
}
