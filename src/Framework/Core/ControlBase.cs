namespace GameFrame;

/// <summary>The controller of a feature. <see cref="MineGameLogicModule"/> sets it up and updates it every frame.</summary>
public interface IControl
{
    /// <summary>
    /// A flag that the controller can use itself. The framework ignores it, and always calls <see cref="Updata"/>.
    /// </summary>
    bool ActiveUpdate { get; set; }

    void OnInit();

    void Updata(float elapsed, float realElapsed);

    void OnDispose();
}

/// <summary>A controller with a single instance, <see cref="I"/>.</summary>
public abstract class ControlBase<T> : IControl where T : ControlBase<T>, new()
{
    static T? instance;

    /// <summary>The only instance, created on first use. After <see cref="OnDispose"/>, the next use creates a new one.</summary>
    public static T I => instance ??= new T();

    public bool ActiveUpdate { get; set; }

    public virtual void OnInit() { }

    public virtual void Updata(float elapsed, float realElapsed) { }

    public virtual void OnDispose() => instance = null;
}
