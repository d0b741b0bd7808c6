namespace GameFrame;

/// <summary>Words for a thing that come from outside the game, in some of its languages.</summary>
public abstract class ServerRow<T> : BaseConfig where T : class
{
    public string id = "";
    public T? zh_cn;
    public T? zh_tw;
    public T? en;
    public T? ja;
    public T? ko;
    public T? ru;
    public T? sp;
    public T? fr;
    public T? po;
    public T? ge;
    public T? ar;
    public T? It;
    public T? Ma;
    public T? Vi;

    public override object UniqueID => id;

    /// <summary>A language that is left out keeps what it has.</summary>
    internal void PutInto(LanguageRow<T> row)
    {
        foreach (var field in typeof(ServerRow<T>).GetFields())
            if (field.GetValue(this) is T words and not "")
                field.SetValue(row, words);
    }
}

/// <summary>A text.</summary>
public sealed class LangServerConfig : ServerRow<string>;

/// <summary>Names of pictures with writing on them.</summary>
public sealed class LangImageServerConfig : ServerRow<string[]>;
