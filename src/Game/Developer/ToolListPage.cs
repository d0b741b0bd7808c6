using Zoqa.Container;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>A page with a list and a search field.</summary>
abstract class ToolListPage<TRow, TCell> : ToolPage where TCell : DynamicBaseItem, new()
{
    protected ToolRows<TRow> Rows { get; private set; } = null!;

    /// <summary>The text in the search field.</summary>
    protected string SearchText => Get<InputField>("find").Value;

    public override void Refresh()
    {
        Fill();
        Rows.UpdateList();
    }

    protected void Fill()
    {
        Get<Text>("hint").Value = ToolText.Translate("Find");
        Rows.datas.Clear();
        Rows.datas.AddRange(Read());
    }

    /// <summary>Returns the rows that match the search field.</summary>
    protected abstract IEnumerable<TRow> Read();

    /// <summary>Called when a row is tapped.</summary>
    protected abstract void Choose(TRow row);

    /// <summary>Whether one of these texts matches the search field. "*" is a wildcard: "go*city" finds "GoToCity".</summary>
    protected bool Matches(params ReadOnlySpan<string> texts)
    {
        var pattern = SearchText.Contains('*') ? $"*{SearchText.ToLowerInvariant()}*" : null;
        foreach (var text in texts)
            if (text.Contains(SearchText, StringComparison.OrdinalIgnoreCase) || (pattern != null && Str.Is(pattern, text.ToLowerInvariant())))
                return true;
        return false;
    }

    protected override void Awake()
    {
        Rows = new(Choose);
        var list = Get<DynamicList>("list");
        list.prefabItem!.RectTransform.SetSize(Engine.Axis.Horizontal, rectTransform.Size.X);
        list.InitRendererList<TCell>(Rows);
        Get<InputField>("find").ValueChanged += _ => Refresh();
    }
}

/// <summary>The rows of a list. Cells call <see cref="Choose"/> when they are tapped.</summary>
sealed class ToolRows<T>(Action<T> choose) : DynamicListProvider<T>
{
    public void Choose(T row) => choose(row);
}

abstract class ToolCell<T> : DynamicBaseItem
{
    protected ToolRows<T> Rows { get; private set; } = null!;

    protected T Row { get; private set; } = default!;

    public override void OnCreate(IDynamicListProvider provider) => Rows = (ToolRows<T>)provider;

    public override void OnRenderer(int index)
    {
        Row = Rows.GetData(index);
        Show(index);
    }

    protected abstract void Show(int index);
}
