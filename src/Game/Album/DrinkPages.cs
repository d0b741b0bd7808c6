using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>The drinks of a page, four in a row. Each group lies on a sheet, which the list leaves room for.</summary>
sealed class DrinkPages : DynamicListProvider<MilkTeaConfig?>
{
    const int PerRow = 4;
    const float Header = 92, Gap = 12, CellHeight = 250, Margin = 10, GroupGap = 18;

    /// <param name="sheets">Where the sheets lie, behind the drinks.</param>
    public void Show(DynamicList list, Transform sheets, IEnumerable<DrinkGroup> groups)
    {
        var (spaces, top) = (new List<float>(), 0f);
        foreach (var group in groups)
        {
            var rows = (group.Drinks.Count + PerRow - 1) / PerRow;
            var height = Margin + Header + CellHeight * rows + Gap * (rows + 1);
            spaces.Add(top == 0 ? Header + Gap : GroupGap + Header + Gap + Margin);
            spaces.AddRange(Enumerable.Repeat(0f, rows - 1));
            datas.AddRange(group.Drinks);
            datas.AddRange(Enumerable.Repeat<MilkTeaConfig?>(null, rows * PerRow - group.Drinks.Count));
            var sheet = new NewIlluMilkBgTeaItem(group);
            sheet.Instantiate(sheets);
            sheet.Lay(top, height);
            top += height + GroupGap;
        }
        list.SpaceList = [.. spaces, Gap];
        list.InitRendererList<NewMilkTeaIllustreateItem>(this);
    }

    /// <summary>Scrolls to the first drink of a kind.</summary>
    public void GoTo(Predicate<MilkTeaConfig> isWanted) => CenteredWithIndex(Math.Max(0, datas.FindIndex(drink => drink != null && isWanted(drink))));
}
