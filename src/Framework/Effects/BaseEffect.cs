using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>An effect from its request to its end. It stays for the time that its table gives it.</summary>
/// <param name="position">Below the parent, like the rotation, which is in degrees.</param>
/// <param name="sortEnabled">Off, everything keeps the sorting place that the template gives it.</param>
public class BaseEffect(EffectData config, Vector3 position, Vector3 rotation, Transform parent, bool sortEnabled)
{
    static int lastUid;

    (string Layer, int Order)? sorting;
    bool isActive = true;

    /// <summary>Tells it from all others.</summary>
    public int UID { get; } = ++lastUid;

    public EffectData Config => config;

    /// <summary>Null until the template is loaded.</summary>
    public GameObject? gameObject { get; private set; }

    /// <summary>Called when it has ended by itself.</summary>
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

    /// <inheritdoc cref="SetPosition"/>
    public void SetWorldPosition(Vector3 world) => SetPosition(parent.InverseTransformPoint(world));

    /// <summary>Renderers take this place; canvases stay above it by the order that they had.</summary>
    public void SetOrder(string layer, int order)
    {
        sorting = (layer, order);
        foreach (var renderer in gameObject?.GetComponentsInChildren<Renderer>() ?? [])
            (renderer.SortingLayer, renderer.SortingOrder) = (layer, order + (renderer is Canvas ? renderer.SortingOrder : 0));
    }

    /// <summary>The effect is over when the steps are.</summary>
    protected virtual IEnumerator Play(Transform shown)
    {
        yield return Wait.Seconds(config.duration > 0 ? (float)config.duration : float.PositiveInfinity);
    }

    protected static void PointUpAlong(Transform shown, Vector3 way) =>
        shown.Rotation = Angles.Turn(float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)));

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

    /// <summary>Unless it was told otherwise, the effect lies right above the canvas that it is shown on.</summary>
    void Place(GameObject made)
    {
        gameObject = made;
        (made.Transform.LocalPosition, made.Transform.LocalEulerAngles) = (position, rotation);
        made.SetActive(isActive);
        if (!sortEnabled)
            return;
        if (sorting is var (layer, order))
            SetOrder(layer, order);
        else if (UIUtils.SortingCanvas(parent.GameObject) is { } canvas)
            SetOrder(canvas.SortingLayer, canvas.SortingOrder + 1);
    }
}
