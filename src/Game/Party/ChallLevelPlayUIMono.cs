using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Party;

/// <summary>The scene behind the cards of the party: the cup, the menu of ingredients that it needs, and the bin.</summary>
public sealed class ChallLevelPlayUIMono : Component
{
    const float FillTime = 0.15f, BumpTime = 0.08f, SoundGap = 0.1f;

    static readonly Vector3 bump = new(1.04f, 0.97f, 1);

    readonly List<FunItemMono> funItems = [];
    float empty = 1, surface;
    int layers;
    Tween filling;

    public Transform cup { get; set; } = null!;

    /// <summary>The point at which cards fall into the cup.</summary>
    public Transform mouth { get; set; } = null!;

    public GameObject imgCupLig { get; set; } = null!;

    /// <summary>Mask that hides the empty part of the cup.</summary>
    public Transform imgCupV { get; set; } = null!;

    /// <summary>The parent of the drink's layers, from bottom to top.</summary>
    public Transform drink { get; set; } = null!;

    /// <summary>The glow on the surface of the drink.</summary>
    public GameObject CupLigEff { get; set; } = null!;

    public ParticleSystem splash { get; set; } = null!;

    public Animation gartbage { get; set; } = null!;

    public GameObject objGarbageEff { get; set; } = null!;

    /// <summary>The menu. Its animation turns it over to the next drink.</summary>
    public Animation objMilkFun { get; set; } = null!;

    public AutoGridLayout objMilkFuns { get; set; } = null!;

    /// <summary>The side of the menu that shows the previous drink while it turns over.</summary>
    public GameObject objMilkFunOri { get; set; } = null!;

    public Transform objMilkFunsOri { get; set; } = null!;

    protected override void Awake() => surface = imgCupV.LocalPosition.Y;

    /// <summary>Shows the ingredients of a drink on the menu, and empties the cup.</summary>
    /// <param name="turns">Whether the menu turns over from the previous drink.</param>
    public void ShowMenu(IReadOnlyList<int> ingredients, bool turns)
    {
        Tween.KillAll(this);
        while (objMilkFunsOri.ChildCount > 0)
            objMilkFunsOri.GetChild(0).GameObject.DestroyNow();
        foreach (var item in funItems)
            if (turns)
                item.Transform.SetParent(objMilkFunsOri, keepWorldPlace: false);
            else
                item.GameObject.DestroyNow();
        funItems.Clear();
        while (layers > 0)
            drink.GetChild(--layers).GameObject.SetActive(false);
        var template = BundleStore.Content.Load<Template>(AssetPath.Template("Prefabs/" + nameof(FunItemMono)));
        foreach (var ingredient in ingredients)
        {
            var item = template.Instantiate(objMilkFuns.Transform).GetComponent<FunItemMono>()!;
            item.SetData(ingredient);
            funItems.Add(item);
        }
        objMilkFuns.RefreshLayout();
        objMilkFunOri.SetActive(turns);
        if (!turns)
            return;
        objMilkFun.Play();
        AudioControl.I.PlayAudio(AudioDefine.neworder);
    }

    /// <summary>Adds a layer to the drink, in the colour of an ingredient on the menu.</summary>
    public void AddLayer(int place)
    {
        if (layers == drink.ChildCount)
            return;
        var layer = drink.GetChild(layers).GameObject;
        layer.GetComponent<SpriteRenderer>()!.Color = funItems[place].iconBG.Color;
        layer.Transform.LocalScale = new(1, 1 - layers++ / (float)funItems.Count, 1);
        layer.SetActive(true);
    }

    /// <summary>Ticks an ingredient on the menu.</summary>
    public void Tick(int place) => funItems[place].comFlg.SetActive(true);

    public void Highlight(bool isWanted)
    {
        if (imgCupLig.ActiveSelf == isWanted)
            return;
        imgCupLig.SetActive(isWanted);
        CupLigEff.SetActive(isWanted);
    }

    /// <summary>Shows that a card has fallen into the cup.</summary>
    public void Splash()
    {
        splash.Play();
        AudioControl.I.PlayAudio(AudioDefine.remove, SoundGap);
        Tween.KillAll(cup);
        cup.LocalScale = Vector3.One;
        cup.ScaleTo(bump, BumpTime).Looped(2, yoyo: true);
    }

    /// <summary>Sets the level of the drink in the cup.</summary>
    /// <param name="progress">From 0, empty, to 1, full.</param>
    public void Fill(float progress, bool isAnimated = true)
    {
        filling.Kill();
        if (isAnimated)
            filling = Tween.Value(empty, 1 - progress, FillTime, ApplyCupFill).Eased(Ease.Linear).OwnedBy(this);
        else
            ApplyCupFill(1 - progress);
    }

    void ApplyCupFill(float emptyPart)
    {
        empty = emptyPart;
        imgCupV.LocalScale = new(1, emptyPart, 1);
        CupLigEff.Transform.LocalPosition = new(0, surface * (1 - 2 * emptyPart), 0);
    }
}
