namespace GameFrame;

/// <summary>A text or an image in all languages.</summary>
public abstract class LanguageRow<T> : ServerRow<T> where T : class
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
