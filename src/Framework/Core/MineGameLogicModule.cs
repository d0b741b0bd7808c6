using System.Reflection;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Holds the game's controllers, and updates them in the order in which they were registered.</summary>
public sealed class MineGameLogicModule : GameFrameModule
{
    readonly List<IControl> controls = [];

    public override int Priority => 12;

    /// <summary>Types of the registered controllers. Those with a <see cref="ControlOrder"/> come first.</summary>
    public IEnumerable<Type> Controllers => controls.Select(static control => control.GetType())
        .OrderBy(static type => type.GetCustomAttribute<ControlOrder>()?.Order ?? int.MaxValue);

    /// <param name="initNow">Whether to set up the controller immediately, instead of in <see cref="InitCtrl"/>.</param>
    public void RegisterLogicCtr(IControl control, bool initNow)
    {
        if (controls.Contains(control))
        {
            CLog.Warning($"逻辑控制类[{control.GetType().Name}]已经被注册");
            return;
        }
        controls.Add(control);
        if (initNow)
            Safely.Call(control, static control => control.OnInit());
    }

    /// <summary>Loads the saved data, then sets up all controllers.</summary>
    /// <param name="initControls">False in fast mode, in which the game starts without controllers.</param>
    public void InitCtrl(bool initControls)
    {
        DataManagerPool.Instance.autoRegister = initControls;
        DataManagerPool.Instance.OnInit();
        if (!initControls)
            CLog.Log("框架急速模式启动");
        for (var i = 0; initControls && i < controls.Count; i++)
            Safely.Call(controls[i], static control => control.OnInit());
    }

    public override void Update(float elapsed, float realElapsed)
    {
        for (var i = 0; i < controls.Count; i++)
            Safely.Call(controls[i], (elapsed, realElapsed), static (control, time) => control.Updata(time.elapsed, time.realElapsed));
    }

    public override void Shutdown()
    {
        DataManagerPool.Instance.OnRelease();
        foreach (var control in controls)
            Safely.Call(control, static control => control.OnDispose());
        controls.Clear();
    }
}
