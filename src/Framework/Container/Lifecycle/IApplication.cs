namespace Zoqa.Container;

/// <summary>A container with a life cycle and service providers.</summary>
public interface IApplication : IContainer
{
    /// <summary>Whether the caller runs on the thread that made the application.</summary>
    bool IsMainThread { get; }

    DebugLevel DebugLevel { get; set; }

    IEventDispatcher GetDispatcher();

    /// <summary>Registers a provider; a registered one is refused, or with force registered anew.</summary>
    void Register(IServiceProvider provider, bool force = false);

    bool IsRegistered(IServiceProvider provider);

    /// <summary>A number that this application never gave out before; safe on any thread.</summary>
    long GetRuntimeId();

    void Terminate();
}
