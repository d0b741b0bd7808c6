using System.Reflection;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Shows and hides red dots by their type. A trigger decides whether the dots of a type are visible. The buttons of the game use
/// <c>IRedDotSystem</c> instead, which identifies red dots by path.
/// </summary>
public sealed class RedDotModule : GameFrameModule
{
    readonly Dictionary<int, RedDotTriggerBase> triggers = [];
    readonly Dictionary<int, List<RedDotItemBase>> items = [];

    public override int Priority => 25;

    public override void Init(object[] args)
    {
        triggers.Clear();
        items.Clear();
        CLog.Log("初始化RedDotModule完成");
        Complete();
    }

    // Creates all triggers that the game declares with a RedDotTrigger attribute.
    public override void Start()
    {
        foreach (var type in Utility.AssemblyUtility.Types)
            if (type.GetCustomAttribute<RedDotTrigger>() is { } declared && declared.GameName == AppSetting.MineGameName)
                Safely.Call(type, type => AddTrigger(declared.RedDotType, (RedDotTriggerBase)Activator.CreateInstance(type)!));
    }

    /// <summary>Sets the trigger for a type of red dots. It replaces an earlier one.</summary>
    public void AddTrigger(int redDotType, RedDotTriggerBase trigger)
    {
        if (triggers.ContainsKey(redDotType))
            CLog.Warning($"RedDotModule---注册红点触发器时，检测到有红点类型【{redDotType}】有重复的触发器，程序将使用最新的触发器");
        triggers[redDotType] = trigger;
    }

    public void AddRedDotItem(int[] types, RedDotItemBase item)
    {
        foreach (var type in types)
        {
            if (!items.TryGetValue(type, out var known))
                items.Add(type, known = []);
            known.Add(item);
        }
    }

    public void RemoveRedDotItem(RedDotItemBase item)
    {
        foreach (var known in items.Values)
            known.Remove(item);
    }

    public bool IsRedDotShow(int type, RedDotArgsBase? args = null) => triggers.GetValueOrDefault(type)?.ShowRedDot(args) == true;

    public bool IsAnyRedDotShow(int[] types, RedDotArgsBase? args = null) => Array.Exists(types, type => IsRedDotShow(type, args));

    /// <summary>Updates all red dots of a type. Call this when the result of their trigger may have changed.</summary>
    public void NotifyAll(int type, RedDotArgsBase? args = null)
    {
        if (items.TryGetValue(type, out var known))
            foreach (var item in known.ToArray())
                Safely.Call(item, args, static (item, args) => item.CheckRedDot(args));
    }
}
