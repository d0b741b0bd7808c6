namespace GameFrame;

/// <summary>What a <see cref="DynamicList"/> asks for its entries.</summary>
public interface IDynamicListProvider
{
    DynamicList? _dynamicList { get; set; }

    int GetListCount();

    /// <summary>Lets a cell show an entry.</summary>
    void Render(DynamicBaseItem cell, int index);
}
