using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Party;

/// <summary>The party behind the cards: the great cup, the menu of what it wants, and the bin.</summary>
public sealed class ChallLevelPlayUIMono : Component
{
    const float FillTime = 0.15f, BumpTime = 0.08f, SoundGap = 0.1f;

    static readonly Vector3 bump = new(1.04f, 0.97f, 1);

    readonly List<FunItemMono> funItems = [];
    float empty = 1, surface;
    int layers;
    Tween filling;

    public Transform cup { get; set; } = null!;

    /// <summary>Cards fall in here.</summary>
    public Transform mouth { get; set; } = null!;

    public GameObject imgCupLig { get; set; } = null!;

    /// <summary>Covers what is not full yet.</summary>
    public Transform imgCupV { get; set; } = null!;

    /// <summary>Holds the layers of the drink, the lowest first.</summary>
    public Transform drink { get; set; } = null!;

    /// <summary>Glows on what is in the cup.</summary>
    public GameObject CupLigEff { get; set; } = null!;

    public ParticleSystem splash { get; set; } = null!;

    public Animation gartbage { get; set; } = null!;

    public GameObject objGarbageEff { get; set; } = null!;

    /// <summary>The menu, which turns over between two drinks.</summary>
    public Animation objMilkFun { get; set; } = null!;

    public AutoGridLayout objMilkFuns { get; set; } = null!;

    /// <summary>The old side of the menu.</summary>
    public GameObject objMilkFunOri { get; set; } = null!;

    public Transform objMilkFunsOri { get; set; } = null!;

    protected override void Awake() => surface = imgCupV.LocalPosition.Y;

    /// <summary>Writes the ingredients of a drink on the menu.</summary>
    /// <param name="turns">Another drink stood there before.</param>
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

    /// <summary>What is poured in lies on what was there before, in the colour of its cards.</summary>
    public void AddLayer(int place)
    {
        if (layers == drink.ChildCount)
            return;
        var layer = drink.GetChild(layers).GameObject;
        layer.GetComponent<SpriteRenderer>()!.Color = funItems[place].iconBG.Color;
        layer.Transform.LocalScale = new(1, 1 - layers++ / (float)funItems.Count, 1);
        layer.SetActive(true);
    }

    /// <summary>Ticks what has gone into the cup.</summary>
    public void Tick(int place) => funItems[place].comFlg.SetActive(true);

    public void Highlight(bool isWanted)
    {
        if (imgCupLig.ActiveSelf == isWanted)
            return;
        imgCupLig.SetActive(isWanted);
        CupLigEff.SetActive(isWanted);
    }

    /// <summary>A card has fallen into the cup.</summary>
    public void Splash()
    {
        splash.Play();
        AudioControl.I.PlayAudio(AudioDefine.remove, SoundGap);
        Tween.KillAll(cup);
        cup.LocalScale = Vector3.One;
        cup.ScaleTo(bump, BumpTime).Looped(2, yoyo: true);
    }

    /// <param name="share">How full it is.</param>
    public void Fill(float share, bool atOnce = false)
    {
        filling.Kill();
        if (atOnce)
            ApplyCupFill(1 - share);
        else
            filling = Tween.Value(empty, 1 - share, FillTime, ApplyCupFill).Eased(Ease.Linear).OwnedBy(this);
    }

    void ApplyCupFill(float share)
    {
        empty = share;
        imgCupV.LocalScale = new(1, share, 1);
        CupLigEff.Transform.LocalPosition = new(0, surface * (1 - 2 * share), 0);
    }
}
