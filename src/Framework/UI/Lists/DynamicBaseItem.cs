namespace GameFrame;

/// <summary>
/// Code of a cell in a <see cref="DynamicList"/>. While the player scrolls, the same cell shows different entries.
/// </summary>
public abstract class DynamicBaseItem : BaseItem
{
    /// <summary>Called once, before the objects of the cell are available.</summary>
    public abstract void OnCreate(IDynamicListProvider provider);

    /// <summary>Shows an entry. Must reset everything that the previous entry has changed.</summary>
    public abstract void OnRenderer(int index);
}

/// <summary>For cells that have to be informed when their list releases them.</summary>
public interface IDynamicHidden
{
    void OnHidden();
}
