using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Gallery;

/// <summary>Shows the items from a gift, then doubles their number.</summary>
public sealed class Surprise : Component
{
    const float TimeToRead = 0.6f;

    readonly IconNumItem cell = new();

    /// <summary>Id and number of the items, as in tables.</summary>
    public string Content { get; set; } = "1002;2";

    protected override void Awake()
    {
        ShopTables.Open();
        Tables.Initialize();
        cell.InstantiateNoNewItem(GameObject);
    }

    protected override void OnEnable()
    {
        if (RewardData.Parse(Content) is not var (item, count))
            return;
        cell.SetDataS(item, count);
        Tween.Call(TimeToRead, cell.DoubleAni).OwnedBy(this);
    }
}
