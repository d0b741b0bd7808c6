using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Trees with more leaves than a number can hold. They go on growing while everybody sleeps.</summary>
public sealed class TeaGarden : Component
{
    const int MostTrees = 7, Growth = 20, Hour = 3600;
    const float TreeWidth = 122, SecondsToPay = 8, FlyTime = 0.9f, FlyHeight = 1.6f, DuskTime = 0.7f;

    static readonly Color night = Color.Parse("#3A4A8C");

    /// <summary>At dawn the leaves grow three times as fast.</summary>
    static readonly OfflineAdd dew = new(29 * Hour, 30 * Hour, 20_000);

    /// <summary>In hundredths.</summary>
    BigInteger leaves;
    float sinceHarvest;

    public GameObject Tree { get; set; } = null!;

    public GameObject Leaf { get; set; } = null!;

    /// <summary>The leaves fly there.</summary>
    public Transform Basket { get; set; } = null!;

    public Text Count { get; set; } = null!;

    /// <summary>What a second brings.</summary>
    public Text Gain { get; set; } = null!;

    public Button Plant { get; set; } = null!;

    /// <summary>Fills until the next tree can be paid.</summary>
    public Image Purse { get; set; } = null!;

    public Button Sleep { get; set; } = null!;

    public Image Field { get; set; } = null!;

    List<RectTransform> Trees { get; } = [];

    BigInteger PerSecond => Trees.Select(static (_, i) => (BigInteger)MathLibUtil.Pow(Growth, i)).Aggregate(BigInteger.Zero, static (sum, next) => sum + next * 100);

    BigInteger Price => PerSecond.MulityWithFloat(SecondsToPay);

    protected override void Start()
    {
        ShopTables.Open();
        if (ConfigRead.readConfig<LargeNumConfig>() is { } units)
            BigNumExtension.SetBigNumSymbol(units.ToDictionary(static unit => unit.mag, static unit => unit.magName));
        Plant.Clicked += () =>
        {
            leaves -= Price;
            Grow();
        };
        Sleep.Clicked += () =>
        {
            leaves += BigNumExtension.OfflineGain(22 * Hour, 30 * Hour, PerSecond, [dew]);
            Tween.Sequence().Append(Field.ColorTo(night, DuskTime)).Append(Field.ColorTo(Color.White, DuskTime)).OwnedBy(this);
            Show();
        };
        Grow();
    }

    protected override void Update()
    {
        if ((sinceHarvest += Time.DeltaTime) < 1)
            return;
        sinceHarvest--;
        leaves += PerSecond;
        foreach (var tree in Trees)
            Pick(tree);
        Show();
    }

    void Grow()
    {
        var tree = GlobalEngineAPI.Instantiate(Tree);
        tree.SetActive(true);
        Trees.Add(tree.RectTransform);
        foreach (var (grown, x) in Trees.Zip(LayoutUtil.GetCenterLocalPosXList(TreeWidth, Trees.Count)))
            grown.AnchoredPosition = grown.AnchoredPosition with { X = x };
        tree.Transform.LocalScale = default;
        tree.Transform.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        Show();
    }

    void Pick(Transform tree)
    {
        var (from, to) = (tree.Position, Basket.Position);
        var leaf = GlobalSceneAPI.Instantiate(Leaf, from, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, RandomHelper.Random(0, MathF.Tau)));
        leaf.SetActive(true);
        Tween.To(leaf.Transform, static _ => 0, (leaf, share) => leaf.Position = new(BezierUtil.GetCubicBezier(new Vector2(from.X, from.Y), new(to.X, to.Y), FlyHeight, share), from.Z), 1, FlyTime)
            .Eased(Ease.InOutSine);
        GlobalEngineAPI.Destroy(leaf, FlyTime);
    }

    void Show()
    {
        Count.Value = leaves.BigToString();
        Gain.Value = $"+{PerSecond.BigToString()}";
        Purse.FillAmount = Math.Min(1, leaves.Division(Price));
        Plant.Interactable = leaves >= Price && Trees.Count < MostTrees;
    }
}
