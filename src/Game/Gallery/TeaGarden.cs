using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Trees that produce leaves, with which the player buys more trees. The numbers can be of any length.</summary>
public sealed class TeaGarden : Component
{
    const int MaxTrees = 7, Hour = 3600;

    /// <summary>Factor by which each tree produces more leaves than the one before.</summary>
    const int GainFactor = 20;

    const float TreeWidth = 122, SecondsToPay = 8, FlyTime = 0.9f, FlyHeight = 1.6f, DuskTime = 0.7f;

    static readonly Color night = Color.Parse("#3A4A8C");

    /// <summary>Adds 200 % to the leaves of the last hour of the night.</summary>
    static readonly OfflineAdd dew = new(29 * Hour, 30 * Hour, 20_000);

    /// <summary>Number of leaves, in hundredths.</summary>
    BigInteger leaves;
    float sinceHarvest;

    public GameObject Tree { get; set; } = null!;

    public GameObject Leaf { get; set; } = null!;

    /// <summary>The basket to which the leaves fly.</summary>
    public Transform Basket { get; set; } = null!;

    public Text Count { get; set; } = null!;

    /// <summary>Shows the number of new leaves per second.</summary>
    public Text Gain { get; set; } = null!;

    public Button Plant { get; set; } = null!;

    /// <summary>Fills up until the player can afford the next tree.</summary>
    public Image Purse { get; set; } = null!;

    public Button Sleep { get; set; } = null!;

    public Image Field { get; set; } = null!;

    List<RectTransform> Trees { get; } = [];

    /// <summary>Number of new leaves per second, in hundredths.</summary>
    BigInteger PerSecond => Trees.Select(static (_, i) => (BigInteger)MathLibUtil.Pow(GainFactor, i))
        .Aggregate(BigInteger.Zero, static (sum, next) => sum + next * 100);

    BigInteger Price => PerSecond.MulityWithFloat(SecondsToPay);

    protected override void Start()
    {
        ShopTables.Open();
        if (ConfigRead.readConfig<LargeNumConfig>() is { } units)
            BigNumExtension.SetBigNumSymbol(units.ToDictionary(static unit => unit.mag, static unit => unit.magName));
        Plant.Clicked += () =>
        {
            leaves -= Price;
            AddTree();
        };
        Sleep.Clicked += () =>
        {
            leaves += BigNumExtension.OfflineGain(22 * Hour, 30 * Hour, PerSecond, [dew]);
            Tween.Sequence().Append(Field.ColorTo(night, DuskTime)).Append(Field.ColorTo(Color.White, DuskTime)).OwnedBy(this);
            Show();
        };
        AddTree();
    }

    protected override void Update()
    {
        if ((sinceHarvest += Time.DeltaTime) < 1)
            return;
        sinceHarvest--;
        leaves += PerSecond;
        foreach (var tree in Trees)
            PickLeaf(tree);
        Show();
    }

    void AddTree()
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

    void PickLeaf(Transform tree)
    {
        var (from, to) = (tree.Position, Basket.Position);
        var leaf = GlobalSceneAPI.Instantiate(Leaf, from, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, RandomHelper.Random(0, MathF.Tau)));
        leaf.SetActive(true);
        Tween.To(leaf.Transform, static _ => 0f, Fly, 1, FlyTime).Eased(Ease.InOutSine);
        GlobalEngineAPI.Destroy(leaf, FlyTime);

        void Fly(Transform flying, float progress)
        {
            var point = BezierUtil.GetCubicBezier(new Vector2(from.X, from.Y), new(to.X, to.Y), FlyHeight, progress);
            flying.Position = new(point, from.Z);
        }
    }

    void Show()
    {
        Count.Value = leaves.BigToString();
        Gain.Value = $"+{PerSecond.BigToString()}";
        Purse.FillAmount = Math.Min(1, leaves.Division(Price));
        Plant.Interactable = leaves >= Price && Trees.Count < MaxTrees;
    }
}
