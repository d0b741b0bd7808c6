namespace GameFrame;

/// <summary>A row of a configuration table. Its fields carry the names of the table's columns.</summary>
public abstract class BaseConfig
{
    /// <summary>The key of the row: a number or a text.</summary>
    public virtual object UniqueID => throw new NotImplementedException($"{GetType().Name} has no key.");

    /// <summary>One of several lists of numbers in a column.</summary>
    public sealed class ListArrayInt
    {
        public int[] datas = [];
    }

    /// <summary>One of several lists of texts in a column.</summary>
    public sealed class ListArrayString
    {
        public string[] datas = [];
    }
}
