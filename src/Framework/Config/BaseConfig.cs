namespace GameFrame;

/// <summary>A row of a configuration table. Its fields have the names of the table's columns.</summary>
public abstract class BaseConfig
{
    /// <summary>Key of the row: a number or a text.</summary>
    public virtual object UniqueID => throw new NotImplementedException($"{GetType().Name} has no key.");

    /// <summary>A list of numbers, for columns that contain several such lists.</summary>
    public sealed class ListArrayInt
    {
        public int[] datas = [];
    }

    /// <summary>A list of texts, for columns that contain several such lists.</summary>
    public sealed class ListArrayString
    {
        public string[] datas = [];
    }
}
