namespace GameFrame;

/// <summary>Entries of a <see cref="DynamicList"/>. After changing <see cref="datas"/>, call <see cref="UpdateList"/>.</summary>
public class DynamicListProvider<T> : IDynamicListProvider
{
    public List<T> datas { get; set; } = [];

    public DynamicList? _dynamicList { get; set; }

    public int GetListCount() => datas.Count;

    public T GetData(int index) => datas[index];

    /// <summary>Index of an entry; -1 if it is not in the list.</summary>
    public int IndexOf(T data) => datas.IndexOf(data);

    public virtual void Render(DynamicBaseItem cell, int index) => cell.OnRenderer(index);

    /// <inheritdoc cref="DynamicList.UpdateList"/>
    public void UpdateList() => _dynamicList?.UpdateList();

    /// <summary>Updates the list after entries were only added at the end. Visible cells are not filled again.</summary>
    public void UpdateListIncrement() => _dynamicList?.UpdateList(keep: true);

    /// <inheritdoc cref="DynamicList.UpdateItemData"/>
    public void UpdateItemData(int index) => _dynamicList?.UpdateItemData(index);

    /// <inheritdoc cref="DynamicList.RefreshSoft"/>
    public void RefreshSoft() => _dynamicList?.RefreshSoft();

    /// <inheritdoc cref="DynamicList.GetVisibleItems"/>
    public void GetVisibleItems(List<BaseItem> items) => _dynamicList?.GetVisibleItems(items);

    /// <inheritdoc cref="DynamicList.CenteredWithIndex"/>
    public void CenteredWithIndex(int index, float duration = 0) => _dynamicList?.CenteredWithIndex(index, duration);

    public void Centered2Top(float duration = 0) => CenteredWithIndex(0, duration);

    public void Centered2Bottom(float duration = 0)
    {
        if (datas.Count > 0)
            CenteredWithIndex(datas.Count - 1, duration);
    }
}
