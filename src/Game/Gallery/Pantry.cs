/*
 * Fills the shelf with random drinks, switches the window between day and night, and throws pooled
 * sweets. Start initialises the asset bundle module before its first request, then connects the
 * two buttons and the window to their handlers. The handlers work independently, but what they
 * load shows up in the bundle count that Update rewrites each frame.
 */
using System.Numerics;
using GameFrame.ObjectPool;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Loads assets when they are needed: drinks for a shelf, a window for the night, sweets from a jar.</summary>
public sealed class Pantry : Component
{
    const float FallTime = 0.8f;

    /// <summary>Names of the figures that dance outside the window by day.</summary>
    static readonly string[] dancers = ["bobo", "mango"];

    /// <summary>
    /// The latest delivery, null until the first fetch. It is kept so that the next fetch can
    /// unload what this one loaded.
    /// </summary>
    ResLoadGroup? delivery;

    public Image Window { get; set; } = null!;

    /// <summary>Parent of the places for the drinks.</summary>
    public RectTransform Shelf { get; set; } = null!;

    /// <summary>Shows the progress of a delivery.</summary>
    public Image Come { get; set; } = null!;

    public Button Fetch { get; set; } = null!;

    public Button Jar { get; set; } = null!;

    /// <summary>Shows the number of open bundles.</summary>
    public Text Count { get; set; } = null!;

    List<Image> Places => Shelf.GameObject.GetComponentsInChildren<Image>();

    protected override void Start()
    {
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<AssetbundleModule>());
        Shelf.GameObject.GetComponent<GridLayout_M>()!.RefreshChildsLayout();
        Fetch.Clicked += FillShelf;
        Jar.Clicked += ThrowSweet;
        Window.AddClick(SwitchDayAndNight);
        SwitchDayAndNight();
    }

    protected override void Update() => Count.Value = $"{AssetBundleManager.GetDebugReport().BundleCount} bundles are open";

    void SwitchDayAndNight()
    {
        // True if it is about to become day. With no active variant, as on a fresh start, the
        // count is 0, so the first call switches to night and the next one back.
        var isDay = AssetBundleManager.ActiveVariants.Count > 0;
        AssetBundleManager.ActiveVariants = isDay ? [] : ["night"];
        Window.SetTexturesSprite("Gallery/window");
        if (isDay)
            foreach (var (place, dancer) in Window.GameObject.GetComponentsInChildren<AsyncGameObject>().Zip(dancers))
                place.Setup("Effect/UI/dancer-" + dancer);
        else
            AsyncGameObject.RecycleChildren(Window.GameObject);
    }

    async void FillShelf()
    {
        foreach (var old in delivery?.LoadDict.Values ?? [])
            GameFrameEntry.GetModule<ResourcesModule>().UnloadUnusedBundle(old);
        delivery = new(progress => Come.FillAmount = progress);
        var drinks = DrinkPictures.Names;
        foreach (var place in Places)
        {
            place.Sprite = null;
            delivery.AddResLoad(AssetPath.Picture("MilkTeaRes/" + drinks[RandomHelper.Random(0, drinks.Count - 1)]));
        }
        // The places stay blank until the whole group has loaded; only then are sprites created
        // and paired with places by order.
        await delivery.WaiteComplete();
        foreach (var (place, drink) in Places.Zip(delivery.LoadDict.Values))
            place.Sprite = drink.LoadSprite(0.5f, 0.5f);
    }

    void ThrowSweet()
    {
        var sweet = GameObjectPool.GetInstance().GetObj("sweet", Jar.Transform.Position, "gallery/");
        sweet.Transform.SetParent(Transform);
        // Read after the change of parent, since both points of the path are relative to it. With
        // side = 2, the sweet passes 1 right and 1.5 up, then ends 2 right and 8 down.
        var start = sweet.Transform.Position;
        var side = RandomHelper.Random(-2f, 2f);
        sweet.Transform.MoveAlong([start + new Vector3(side / 2, 1.5f, 0), start + new Vector3(side, -8, 0)], FallTime)
            .OnComplete(() => GameObjectPool.GetInstance().RecycleObj(sweet));
    }
}
