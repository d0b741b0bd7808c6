namespace Zoqa.Container;

/// <summary>Brings a service into the application: binds it first, starts it when all are bound.</summary>
public interface IServiceProvider
{
    /// <summary>Binds services. Nothing can be made here yet.</summary>
    void Register();

    void Init();
}

/// <summary>A provider that knows its application.</summary>
public abstract class ServiceProvider : IServiceProvider
{
    public IApplication App { get; internal set; } = null!;

    public virtual void Init()
    {
    }

    public virtual void Register()
    {
    }
}
