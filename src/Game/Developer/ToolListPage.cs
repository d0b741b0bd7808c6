using Zoqa.Container;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>A page with a long list, and a line that finds something in it.</summary>
abstract class ToolListPage<TRow, TCell> : ToolPage where TCell : DynamicBaseItem, new()
{
    protected ToolRows<TRow> Rows { get; private set; } = null!;

    protected string Wanted => Get<InputField>("find").Value;

    public override void Refresh()
    {
        Fill();
        Rows.UpdateList();
    }

    protected void Fill()
    {
        Get<Text>("hint").Value = ToolText.Say("Find");
        Rows.datas.Clear();
        Rows.datas.AddRange(Read());
    }

    protected abstract IEnumerable<TRow> Read();

    protected abstract void Choose(TRow row);

    /// <summary>"*" stands for anything: "go*city" finds "GoToCity".</summary>
    protected bool IsWanted(params ReadOnlySpan<string> texts)
    {
        foreach (var text in texts)
            if (text.Contains(Wanted, StringComparison.OrdinalIgnoreCase) || (Wanted.Contains('*') && Str.Is($"*{Wanted.ToLowerInvariant()}*", text.ToLowerInvariant())))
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

/// <summary>Lets cells tell their page that they were tapped.</summary>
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
