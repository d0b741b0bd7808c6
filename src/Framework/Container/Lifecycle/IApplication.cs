namespace Zoqa.Container;

/// <summary>A container with a life cycle and service providers.</summary>
public interface IApplication : IContainer
{
    /// <summary>Whether this is called on the thread that created the application.</summary>
    bool IsMainThread { get; }

    DebugLevel DebugLevel { get; set; }

    IEventDispatcher GetDispatcher();

    /// <summary>
    /// Registers a provider. If it is already registered, throws an exception, or registers it again if <paramref name="force"/>
    /// is set.
    /// </summary>
    void Register(IServiceProvider provider, bool force = false);

    bool IsRegistered(IServiceProvider provider);

    /// <summary>Returns a number that is unique in this application. Can be called on any thread.</summary>
    long GetRuntimeId();

    void Terminate();
}
