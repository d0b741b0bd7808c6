using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the effects of the effect table, and knows those that are on the screen.</summary>
public sealed class EffectModule : GameFrameModule
{
    /// <summary>Orders with a meaning of their own: as authored, and right above the canvas that the effect is shown on.</summary>
    public const int Unsorted = -9999, AboveParent = -1;

    const string TopLayer = "Top";

    readonly Dictionary<int, BaseEffect> effects = [];
    Dictionary<int, EffectData> table = [];
    bool isTableRead;
    GameObject? worldRoot, uiRoot, lineRoot;

    public override int Priority => 20;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public override void Shutdown()
    {
        CloseAll();
        table.Clear();
        worldRoot?.Destroy();
        uiRoot?.Destroy();
        lineRoot?.Destroy();
        (worldRoot, uiRoot, lineRoot) = (null, null, null);
    }

    /// <returns>The effect's <see cref="BaseEffect.UID"/>; 0 when the table has no such effect.</returns>
    /// <inheritdoc cref="CreateEffect{T}"/>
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

    /// <summary>Null once it is gone.</summary>
    public BaseEffect? Get(int uid) => effects.GetValueOrDefault(uid);

    public double GetEffectDuration(int uid) => Get(uid)?.Config.duration ?? 0;

    /// <summary>Makes an effect of the kind that the table says. The caller keeps it: <see cref="CloseAll"/> does not know it.</summary>
    /// <param name="pos">Below the parent, like the rotation, which is in degrees.</param>
    /// <param name="target">Where one that flies goes to, and where a line from the parent ends; in the world.</param>
    /// <param name="duration">Seconds of a flight.</param>
    /// <param name="parent">By default the middle of the screen, or of the world.</param>
    /// <param name="sortingLayer">The number of a layer; by default the one on top.</param>
    /// <param name="sortingOrder">By default right above the canvas that it is shown on; -9999 leaves all as it was authored.</param>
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

    public void SetEffectData(Dictionary<int, EffectData> data) => (table, isTableRead) = (data, true);

    /// <summary>Reads the table, once.</summary>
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
                (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, TopLayer, 100);
            }
            return lineRoot.Transform;
        }
    }
}
