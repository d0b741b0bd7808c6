namespace GameFrame;

/// <summary>A text or an image from outside the game, in some of the game's languages.</summary>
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

    /// <summary>Copies the values to a row of the game's table. Languages without a value are not changed there.</summary>
    internal void CopyTo(LanguageRow<T> row)
    {
        foreach (var field in typeof(ServerRow<T>).GetFields())
            if (field.GetValue(this) is T words and not "")
                field.SetValue(row, words);
    }
}

/// <summary>A text from outside the game.</summary>
public sealed class LangServerConfig : ServerRow<string>;

/// <summary>Names of images that contain text, from outside the game.</summary>
public sealed class LangImageServerConfig : ServerRow<string[]>;
