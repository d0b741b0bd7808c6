using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>Starts the service container and runs those of its services that work every frame.</summary>
public sealed class FrameLauncher : Component
{
    Application? application;
    ICoroutineManager? coroutines;
    IContainerManager? coinBoard;

    public void LaunchFrame()
    {
        application = Application.New();
        application.DebugLevel = DebugLevel.Development;
        application.GetDispatcher().AddListener(ApplicationEvents.OnStartCompleted, static (_, _) => CLog.Log("依赖注入框架启动完成"));
        var bootstrap = new SystemProviderBootstrap(this);
        bootstrap.AddCustomProviders(new ProviderObjectPoolManager(), new ProviderCoroutineManager(), new ProviderCoinEffectManager(), new ProviderContainerManager());
        application.Bootstrap(bootstrap);
        App.Instance(this);
        application.Init();
        coroutines = App.Make<ICoroutineManager>();
        coinBoard = App.Make<IContainerManager>();
    }

    protected override void Update()
    {
        coroutines?.LocalUpdate(Time.DeltaTime);
        coinBoard?.LocalUpdate(Time.DeltaTime);
    }

    protected override void OnDestroy() => application?.Terminate();
}
