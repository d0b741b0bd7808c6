/*
 * Shows as many of the row's children as the two buttons have set, and pops in the last of them.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A row of candies that stays centred when the player changes their number.</summary>
public sealed class CandyRow : Component
{
    int count = 3;

    public Button More { get; set; } = null!;

    public Button Fewer { get; set; } = null!;

    protected override void Start()
    {
        More.Clicked += () => Show(count + 1);
        Fewer.Clicked += () => Show(count - 1);
        Show(count);
    }

    void Show(int wanted)
    {
        count = wanted;
        // The two limits keep the count between 1 and the number of children, which GetChild below
        // relies on.
        More.Interactable = count < Transform.ChildCount;
        Fewer.Interactable = count > 1;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).GameObject.SetActive(i < count);
        // Comes after the switching, since only active children are placed, and before the
        // shrinking, since the layout reckons with their scale.
        GetComponent<MidLayoutMono>()!.ResetLayOut();
        var last = Transform.GetChild(count - 1);
        last.LocalScale = new(0.6f);
        last.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }
}
