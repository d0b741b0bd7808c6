namespace GameFrame;

/// <summary>The code behind a cell of a <see cref="DynamicList"/>. It shows one entry after the other.</summary>
public abstract class DynamicBaseItem : BaseItem
{
    /// <summary>Called once, before the cell has its objects.</summary>
    public abstract void OnCreate(IDynamicListProvider provider);

    /// <summary>Shows an entry. Nothing of the one before may be left.</summary>
    public abstract void OnRenderer(int index);
}

/// <summary>A cell that wants to know when its list lets go of it.</summary>
public interface IDynamicHidden
{
    void OnHidden();
}
