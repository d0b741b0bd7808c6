/*
 * Builds the service container in LaunchFrame and drives it from the component's own life cycle.
 * Once the container is running, Update passes each frame to coroutines, containers and red dots,
 * in that order. Destroying the component terminates the container.
 */
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>Starts the service container, and updates its services in every frame.</summary>
public sealed class FrameLauncher : Component
{
    Application? application;

    public void LaunchFrame()
    {
        application = Application.New();
        application.DebugLevel = DebugLevel.Development;
        // Added before Init, because a listener that comes after the end of the start would miss
        // the event.
        application.GetDispatcher().AddListener(ApplicationEvents.OnStartCompleted, static (_, _) => CLog.Log("依赖注入框架启动完成"));
        var bootstrap = new SystemProviderBootstrap(this);
        bootstrap.AddCustomProviders(
            new ProviderObjectPoolManager(), new ProviderCoroutineManager(), new ProviderCoinEffectManager(),
            new ProviderContainerManager(), new ProviderRedDotSystem());
        application.Bootstrap(bootstrap);
        App.Instance(this);
        application.Init();
    }

    // Looks the services up in every frame, because they can be replaced.
    protected override void Update()
    {
        // The pattern also fails on null, so frames before LaunchFrame are skipped.
        if (application is not { Process: StartProcess.Running })
            return;
        App.Make<ICoroutineManager>().LocalUpdate(Time.DeltaTime);
        App.Make<IContainerManager>().LocalUpdate(Time.DeltaTime);
        App.Make<IRedDotSystem>().LocalUpdate();
    }

    protected override void OnDestroy() => application?.Terminate();
}
