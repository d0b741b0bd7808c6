namespace GameFrame;

/// <summary>Source of the entries for a <see cref="DynamicList"/>.</summary>
public interface IDynamicListProvider
{
    DynamicList? _dynamicList { get; set; }

    int GetListCount();

    /// <summary>Shows an entry in a cell.</summary>
    void Render(DynamicBaseItem cell, int index);
}
