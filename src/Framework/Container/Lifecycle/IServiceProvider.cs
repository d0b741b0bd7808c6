namespace Zoqa.Container;

/// <summary>Adds services to the application. All providers bind their services first, and are initialised afterwards.</summary>
public interface IServiceProvider
{
    /// <summary>Binds the services. No service can be made here yet.</summary>
    void Register();

    void Init();
}

/// <summary>A provider with a reference to its application.</summary>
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
