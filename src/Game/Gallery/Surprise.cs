using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Gallery;

/// <summary>What was in a gift. There is always twice as much as one thinks.</summary>
public sealed class Surprise : Component
{
    const float TimeToRead = 0.6f;

    readonly IconNumItem cell = new();

    /// <summary>As tables write it.</summary>
    public string Content { get; set; } = "1002;2";

    protected override void Awake()
    {
        ShopTables.Open();
        ConfigMgr.Instance.Initialize();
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
