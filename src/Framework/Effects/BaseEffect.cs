using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Effect on the screen, which ends after the duration in the table of effects.</summary>
/// <param name="position">Local position below the parent. The rotation is local, too, and in degrees.</param>
/// <param name="sortEnabled">Whether the effect gets a new sorting order. If not, it keeps the one from the template.</param>
public class BaseEffect(EffectData config, Vector3 position, Vector3 rotation, Transform parent, bool sortEnabled)
{
    static int lastUid;

    (string Layer, int Order)? sorting;
    bool isActive = true;

    /// <summary>Unique number of the effect.</summary>
    public int UID { get; } = ++lastUid;

    public EffectData Config => config;

    /// <summary>Null until the template is loaded.</summary>
    public GameObject? gameObject { get; private set; }

    /// <summary>Called when the effect has ended by itself, but not after <see cref="Stop"/>.</summary>
    public Action<BaseEffect>? onComplete { get; set; }

    public void Start() => World.Current.Routines.Start(Life(), this);

    public void Stop()
    {
        World.Current.Routines.StopAll(this);
        gameObject?.Destroy();
    }

    public void SetActive(bool active)
    {
        isActive = active;
        gameObject?.SetActive(active);
    }

    public void SetPosition(Vector3 local)
    {
        position = local;
        gameObject?.Transform.LocalPosition = local;
    }

    public void SetWorldPosition(Vector3 world) => SetPosition(parent.InverseTransformPoint(world));

    /// <summary>Sets the sorting layer and order of all renderers. A canvas keeps its own order in addition.</summary>
    public void SetOrder(string layer, int order)
    {
        sorting = (layer, order);
        foreach (var renderer in gameObject?.GetComponentsInChildren<Renderer>() ?? [])
        {
            renderer.SortingLayer = layer;
            renderer.SortingOrder = order + (renderer is Canvas ? renderer.SortingOrder : 0);
        }
    }

    /// <summary>Plays the effect, which ends together with this routine.</summary>
    protected virtual IEnumerator Play(Transform effect)
    {
        yield return Wait.Seconds(config.duration > 0 ? (float)config.duration : float.PositiveInfinity);
    }

    protected static void PointUpAlong(Transform effect, Vector3 direction) =>
        effect.Rotation = Angles.AroundZ(float.RadiansToDegrees(MathF.Atan2(-direction.X, direction.Y)));

    IEnumerator Life()
    {
        var loading = GameFrameEntry.GetModule<AssetbundleModule>().LoadAsset<Template>(AssetPath.Template(config.Path));
        if (!loading.IsCompleted)
            yield return loading;
        if (loading.Result != null)
        {
            Place(loading.Result.Instantiate(parent));
            yield return Play(gameObject!.Transform);
        }
        Stop();
        onComplete?.Invoke(this);
    }

    /// <summary>Puts the new objects in place. By default, they are drawn directly above the canvas that contains them.</summary>
    void Place(GameObject made)
    {
        gameObject = made;
        made.Transform.LocalPosition = position;
        made.Transform.LocalEulerAngles = rotation;
        made.SetActive(isActive);
        if (!sortEnabled)
            return;
        if (sorting is var (layer, order))
            SetOrder(layer, order);
        else if (UIUtils.SortingCanvas(parent.GameObject) is { } canvas)
            SetOrder(canvas.SortingLayer, canvas.SortingOrder + 1);
    }
}
