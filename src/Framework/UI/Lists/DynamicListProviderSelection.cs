namespace GameFrame;

public interface ISelectData
{
    bool Selected { get; set; }
}

/// <summary>
/// For cells that show whether their entry is selected. <see cref="DynamicBaseItem.OnRenderer"/> must show the entry unselected;
/// <see cref="OnSelect"/> is called afterwards if it is selected.
/// </summary>
public interface IDynamicRenderSelect
{
    void OnSelect();

    void OnDeSelect();
}

/// <summary>Entries of a list in which at most one is selected.</summary>
public class DynamicListProviderSelection<T> : DynamicListProvider<T> where T : class, ISelectData
{
    /// <param name="locate">Whether to scroll to the entry.</param>
    public void SetSelect(int index, bool locate = false, float duration = 0)
    {
        if (index < 0)
            return;
        Mark(index, true);
        for (var i = 0; i < datas.Count; i++)
            if (datas[i] != datas[index])
                Mark(i, false);
        if (locate)
            CenteredWithIndex(index, duration);
    }

    /// <summary>Deselects all entries.</summary>
    public void KillSelect()
    {
        for (var i = 0; i < datas.Count; i++)
            Mark(i, false);
    }

    public override void Render(DynamicBaseItem cell, int index)
    {
        base.Render(cell, index);
        if (datas[index].Selected)
            (cell as IDynamicRenderSelect)?.OnSelect();
    }

    void Mark(int index, bool selected)
    {
        if (datas[index].Selected == selected)
            return;
        datas[index].Selected = selected;
        if (_dynamicList?.GetItem(index) is not IDynamicRenderSelect cell)
            return;
        if (selected)
            cell.OnSelect();
        else
            cell.OnDeSelect();
    }
}
