namespace GameFrame;

/// <summary>
/// A text or an image in the languages that texts from outside the game can have. <see cref="LanguageRow{T}"/> adds the languages
/// that only the game's own tables have.
/// </summary>
public abstract class BasicLanguageRow<T> : BaseConfig where T : class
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
        foreach (var field in typeof(BasicLanguageRow<T>).GetFields())
            if (field.GetValue(this) is T words and not "")
                field.SetValue(row, words);
    }
}

/// <summary>A text or an image in all languages.</summary>
public abstract class LanguageRow<T> : BasicLanguageRow<T> where T : class
{
    public T? In;
    public T? Th;
    public T? PL;
    public T? Tr;
    public T? Sv;
    public T? Ro;
    public T? Nl;
    public T? Nb;
    public T? Fi;
    public T? Hu;
    public T? Cs;

    /// <summary>Returns the value for a language, or the English one if it is missing.</summary>
    public T? Get(ELangType language) => language switch
    {
        ELangType.ZH_CN => zh_cn,
        ELangType.ZH_TW => zh_tw,
        ELangType.JA => ja,
        ELangType.KO => ko,
        ELangType.RU => ru,
        ELangType.SP => sp,
        ELangType.Fr => fr,
        ELangType.Po => po,
        ELangType.Ge => ge,
        ELangType.AR => ar,
        ELangType.It => It,
        ELangType.Ma => Ma,
        ELangType.Vi => Vi,
        ELangType.In => In,
        ELangType.Th => Th,
        ELangType.PL => PL,
        ELangType.Tr => Tr,
        ELangType.Sv => Sv,
        ELangType.Ro => Ro,
        ELangType.Nl => Nl,
        ELangType.Nb => Nb,
        ELangType.Fi => Fi,
        ELangType.Hu => Hu,
        ELangType.Cs => Cs,
        _ => null,
    } ?? en;
}

/// <summary>A text in all languages.</summary>
public sealed class LangData : LanguageRow<string>;

/// <summary>Names of images that contain text, in all languages.</summary>
public sealed class ImageData : LanguageRow<string[]>;
