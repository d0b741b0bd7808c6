using System.Reflection;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Creates the data managers of the game, and saves them together.</summary>
public sealed class DataManagerPool
{
    readonly OrderedDictionary<Type, DataManagerBase> models = [];

    DataManagerPool()
    {
    }

    public static DataManagerPool Instance { get; } = new();

    /// <summary>Whether nothing is saved: during a login, and after the player's data has been deleted.</summary>
    public static bool SaveDisabled { get; private set; }

    /// <summary>Whether <see cref="OnInit"/> creates the game's managers.</summary>
    public bool autoRegister { get; set; } = true;

    public static void SetSaveDisabled(bool disabled)
    {
        CLog.Warning(disabled ? "禁用数据全局存储" : "激活数据全局存储");
        SaveDisabled = disabled;
    }

    public void OnInit()
    {
        SaveDisabled = false;
        models.Clear();
        if (autoRegister)
            RegisterModels();
        CLog.Log("初始化DataManagerPool完成");
    }

    public void RegisterModels()
    {
        foreach (var type in Utility.AssemblyUtility.LoadGameAssembly()?.GetExportedTypes() ?? [])
            if (type.IsSubclassOf(typeof(DataManagerBase)) && IsOfThisGame(type))
                Safely.Call(type, type => AddModel((DataManagerBase)Activator.CreateInstance(type)!, true));

        static bool IsOfThisGame(Type type) => type.GetCustomAttribute<ModelRegister>()?.GameName == AppSetting.MineGameName;
    }

    /// <returns>The registered manager. If the type is registered already, this is the earlier one.</returns>
    public T AddModel<T>(T manager, bool init) where T : DataManagerBase
    {
        var type = manager.GetType();
        if (models.TryGetValue(type, out var known))
        {
            CLog.Error("已添加过数据管理器:" + manager);
            return (T)known;
        }
        models.Add(type, manager);
        if (type.GetCustomAttribute<ModelRegister>() is { } register)
            manager.AutoSync = register.AutoSyn;
        if (init)
            Init(manager);
        return manager;
    }

    /// <summary>
    /// Returns the registered manager of this type. If there is none, returns the given one, which is never saved.
    /// </summary>
    public static T Saved<T>(T record) where T : DataManagerBase
    {
        if (Instance.models.TryGetValue(record.GetType(), out var saved))
            return (T)saved;
        CLog.Error($"'{record.GetType().Name}' will be lost when the game ends: it has no [{nameof(ModelRegister)}]");
        return record;
    }

    public T? GetModel<T>() where T : DataManagerBase => (T?)GetModel(typeof(T));

    public DataManagerBase? GetModel(Type type)
    {
        if (!models.TryGetValue(type, out var manager))
            CLog.Warning($"未找到[{type.FullName}]数据管理器");
        return manager;
    }

    public IReadOnlyDictionary<Type, DataManagerBase> GetAllModels() => models;

    /// <summary>The managers whose records are synced with the player's account, by key.</summary>
    public Dictionary<string, DataManagerBase> GetSynced() =>
        models.Values.Where(static manager => manager.AutoSync).ToDictionary(static manager => manager.DataKey);

    public void OnServerTime(long utcMilliSeconds)
    {
        foreach (var manager in models.Values)
            Safely.Call(manager, utcMilliSeconds, static (manager, time) => manager.SynServerTime(time));
    }

    /// <summary>Saves the records that the current frame has changed.</summary>
    public void SaveChanges()
    {
        if (SaveDisabled)
            return;
        foreach (var manager in models.Values)
            if (manager.IsChanged)
                Save(manager);
    }

    /// <summary>Saves all records and waits until they are on the disk.</summary>
    public void SaveData()
    {
        if (SaveDisabled)
        {
            CLog.Warning("数据存储功能被禁用了");
            return;
        }
        foreach (var manager in models.Values)
            Save(manager);
        SaveQueue.Flush();
    }

    /// <summary>Saves all records, unless saving is disabled, and removes the managers.</summary>
    public void OnRelease()
    {
        SaveData();
        SaveDisabled = false;
        foreach (var manager in models.Values)
            Safely.Call(manager, static manager => manager.OnRelease());
        models.Clear();
    }

    /// <summary>
    /// Loads the record of a manager. If that throws, the feature starts with a new record, and the saved one is not overwritten.
    /// </summary>
    static void Init(DataManagerBase manager)
    {
        try
        {
            manager.OnInit();
        }
        catch (Exception error)
        {
            manager.IsLocked = true;
            CLog.Error($"[{manager.DataKey}] fails at the start and is not saved: {error}");
        }
    }

    static void Save(DataManagerBase manager)
    {
        manager.IsChanged = false;
        try
        {
            manager.OnSave();
        }
        catch (Exception error)
        {
            CLog.Error($"保存数据[{manager.DataKey}]时发生异常={error}");
        }
    }
}
