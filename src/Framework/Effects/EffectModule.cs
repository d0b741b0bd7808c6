using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the effects from the table of effects, and keeps track of those that are visible.</summary>
public sealed class EffectModule : GameFrameModule
{
    /// <summary>Sorting order that stands for the order from the template.</summary>
    public const int Unsorted = -9999;

    /// <summary>Sorting order that stands for the place directly above the canvas that contains the effect.</summary>
    public const int AboveParent = -1;

    const string TopLayer = "Top";

    readonly Dictionary<int, BaseEffect> effects = [];
    Dictionary<int, EffectData> table = [];
    bool isTableRead;
    GameObject? worldRoot, uiRoot, lineRoot;

    public override int Priority => 20;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    Transform UIRoot => (uiRoot ??= new("_UIEffectRoot", Screens.Canvas?.Transform)).Transform;

    Transform WorldRoot
    {
        get
        {
            if (worldRoot == null)
            {
                worldRoot = new("__WorldEffectRoot");
                worldRoot.KeepAcrossScenes();
            }
            return worldRoot.Transform;
        }
    }

    Transform LineRoot
    {
        get
        {
            if (lineRoot == null)
            {
                lineRoot = GameObject.Rect("_LineEffectRoot", Screens.UIRoot);
                var canvas = lineRoot.AddComponent<Canvas>();
                canvas.OverrideSorting = true;
                canvas.SortingLayer = TopLayer;
                canvas.SortingOrder = 100;
            }
            return lineRoot.Transform;
        }
    }

    public override void Shutdown()
    {
        CloseAll();
        table.Clear();
        worldRoot?.Destroy();
        uiRoot?.Destroy();
        lineRoot?.Destroy();
        worldRoot = null;
        uiRoot = null;
        lineRoot = null;
    }

    /// <summary>Shows an effect until it ends or is closed.</summary>
    /// <returns>The <see cref="BaseEffect.UID"/> of the effect; 0 if it is not in the table.</returns>
    /// <inheritdoc cref="CreateEffect{T}" path="/param"/>
    public int Show(int id, Vector3 pos = default, Vector3 rot = default, Vector3 target = default, float duration = 0,
        Transform? parent = null, int sortingLayer = -1, int sortingOrder = AboveParent)
    {
        if (CreateEffect<BaseEffect>(id, pos, rot, target, duration, parent, sortingLayer, sortingOrder) is not { } effect)
            return 0;
        effects.Add(effect.UID, effect);
        effect.onComplete = ended => effects.Remove(ended.UID);
        return effect.UID;
    }

    public void Close(int uid)
    {
        if (effects.Remove(uid, out var effect))
            effect.Stop();
    }

    public void CloseAll()
    {
        foreach (var effect in effects.Values)
            effect.Stop();
        effects.Clear();
    }

    /// <summary>Returns an effect by its <see cref="BaseEffect.UID"/>; null if it has ended.</summary>
    public BaseEffect? Get(int uid) => effects.GetValueOrDefault(uid);

    public double GetEffectDuration(int uid) => Get(uid)?.Config.duration ?? 0;

    /// <summary>
    /// Creates an effect of the type that the table contains. The caller has to stop it, because <see cref="CloseAll"/> does not
    /// include it.
    /// </summary>
    /// <param name="pos">Local position below the parent. The rotation is local, too, and in degrees.</param>
    /// <param name="target">Destination of a flying effect, or end of a line that starts at the parent; in world
    /// coordinates.</param>
    /// <param name="duration">Duration of a flight in seconds.</param>
    /// <param name="parent">Parent of the effect; by default an object at the centre of the screen or of the world.</param>
    /// <param name="sortingLayer">Index of the sorting layer; by default the topmost one. Not used if
    /// <paramref name="sortingOrder"/> is <see cref="AboveParent"/> or <see cref="Unsorted"/>.</param>
    /// <param name="sortingOrder">A number, <see cref="AboveParent"/> or <see cref="Unsorted"/>.</param>
    public T? CreateEffect<T>(int id, Vector3 pos = default, Vector3 rot = default, Vector3 target = default, float duration = 0,
        Transform? parent = null, int sortingLayer = -1, int sortingOrder = AboveParent) where T : BaseEffect
    {
        ReadEffectData();
        if (GetEffectDataById(id) is not { } data)
            return null;
        var isSorted = sortingOrder != Unsorted;
        var effect = (T)((EffectType)data.type switch
        {
            EffectType.Line => new LineEffect(data, pos, rot, (parent ?? UIRoot).Position, target, LineRoot, isSorted),
            EffectType.Fly => new FlyEffect(data, pos, rot, target, duration, parent ?? UIRoot, isSorted),
            EffectType.Normal => new UIEffect(data, pos, rot, parent ?? UIRoot, isSorted),
            _ => new BaseEffect(data, pos, rot, parent ?? WorldRoot, isSorted),
        });
        if (sortingOrder is not (Unsorted or AboveParent))
            effect.SetOrder(sortingLayer < 0 ? TopLayer : SortingLayers.Names[sortingLayer], sortingOrder);
        effect.Start();
        return effect;
    }

    public EffectData? GetEffectDataById(int id)
    {
        if (table.TryGetValue(id, out var data))
            return data;
        CLog.Error($"未找到ID[{id}]为的特效");
        return null;
    }

    public void SetEffectData(Dictionary<int, EffectData> data)
    {
        table = data;
        isTableRead = true;
    }

    /// <summary>Loads the table of effects, unless it is already loaded.</summary>
    public void ReadEffectData()
    {
        if (isTableRead)
            return;
        if (ConfigRead.Source == null)
        {
            CLog.Error("Effect:配置文件AB资源为null");
            return;
        }
        CLog.EffectLog("Effect:设置特效数据");
        ConfigRead.AddRows(table, ConfigRead.or<EffectData>("EffectConfig") ?? [], "EffectConfig");
        isTableRead = true;
    }
}
