using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Shows groups of drinks in a list, with four drinks per row and a background behind each group.</summary>
sealed class DrinkPages : DynamicListProvider<MilkTeaConfig?>
{
    const int PerRow = 4;
    const float Header = 92, Gap = 12, CellHeight = 250, Margin = 10, GroupGap = 18;

    /// <param name="backgrounds">The parent of the backgrounds.</param>
    public void Show(DynamicList list, Transform backgrounds, IEnumerable<DrinkGroup> groups)
    {
        var spaces = new List<float>();
        var top = 0f;
        foreach (var group in groups)
        {
            var rows = (group.Drinks.Count + PerRow - 1) / PerRow;
            var height = Margin + Header + CellHeight * rows + Gap * (rows + 1);
            spaces.Add(top == 0 ? Header + Gap : GroupGap + Header + Gap + Margin);
            spaces.AddRange(Enumerable.Repeat(0f, rows - 1));
            datas.AddRange(group.Drinks);
            datas.AddRange(Enumerable.Repeat<MilkTeaConfig?>(null, rows * PerRow - group.Drinks.Count));
            var background = new NewIlluMilkBgTeaItem(group);
            background.Instantiate(backgrounds);
            background.SetArea(top, height);
            top += height + GroupGap;
        }
        list.SpaceList = [.. spaces, Gap];
        list.InitRendererList<NewMilkTeaIllustreateItem>(this);
    }

    /// <summary>Scrolls to the first drink that matches.</summary>
    public void GoTo(Predicate<MilkTeaConfig> isWanted) => CenteredWithIndex(Math.Max(0, datas.FindIndex(drink => drink != null && isWanted(drink))));
}
