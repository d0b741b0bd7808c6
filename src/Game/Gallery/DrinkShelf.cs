/*
 * Fills a list with generated drinks and ties it to a scroll bar, three jump buttons and a sign.
 * Clicks on cells and buttons alike go through Choose, which keeps selection and sign in step.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A list of ten thousand drinks. One of them is selected.</summary>
public sealed class DrinkShelf : Component
{
    const int Count = 10_000;
    const float JumpSeconds = 0.6f;

    readonly DynamicListProviderSelection<ShelfDrink> drinks = new();

    public DynamicList List { get; set; } = null!;

    public ScrollViewVerticalBar Bar { get; set; } = null!;

    /// <summary>Shows the number and name of the selected drink.</summary>
    public Text Sign { get; set; } = null!;

    public Button First { get; set; } = null!;

    public Button Any { get; set; } = null!;

    public Button Last { get; set; } = null!;

    protected override void Start()
    {
        var pictures = DrinkPictures.Names;
        for (var i = 0; i < Count; i++)
        {
            // The callback needs its own copy, since a for loop shares one variable among its
            // rounds and every cell would choose 10000.
            var index = i;
            drinks.datas.Add(new(pictures[i * 37 % pictures.Count], () => Choose(index, jump: false)));
        }
        List.InitRendererList<ShelfCell>(drinks);
        var scroll = List.mScrollRect!;
        // UpdateBar only moves the handle and raises no ScrollEvent, so list and bar do not drive
        // each other in a circle.
        scroll.ValueChanged += position => Bar.UpdateBar(position.Y);
        Bar.ScrollEvent += scroll.ScrollVertically;
        First.Clicked += () => Choose(0, jump: true);
        Any.Clicked += () => Choose(RandomHelper.Random(0, Count - 1), jump: true);
        Last.Clicked += () => Choose(Count - 1, jump: true);
        Choose(0, jump: false);
    }

    void Choose(int index, bool jump)
    {
        drinks.SetSelect(index, jump, JumpSeconds);
        // Indexes start at 0 and the sign at 1: index 0 with "strawberry-cloud" reads "1.
        // Strawberry Cloud".
        Sign.Value = $"{index + 1}. {DrinkPictures.TitleOf(drinks.GetData(index).Picture)}";
    }
}
