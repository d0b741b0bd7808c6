namespace GameFrame;

/// <summary>Settings of a release, from a file in its content folder.</summary>
public sealed class ProjectSetting
{
    internal const string FileName = "ProjectSetting.json";

    /// <summary>Number of languages in the format of the file. They are the first of <see cref="ELangType"/>.</summary>
    const int MaxLanguages = 15;

    /// <summary>Languages of the release, one bit for each of the first 15 <see cref="ELangType"/>; -1 for all.</summary>
    public int langLibrary;

    /// <summary>Default language, as a number of <see cref="ELangType"/>.</summary>
    public int defaultLang;

    public LocalELangLibrary LangLibrary { get; private set; }

    public ELangType DefaultLang { get; private set; }

    /// <summary>
    /// Whether the file contains valid languages. If so, they are stored in <see cref="LangLibrary"/> and <see
    /// cref="DefaultLang"/>.
    /// </summary>
    public bool VerifyLangValue()
    {
        if (defaultLang is < 0 or >= MaxLanguages)
        {
            CLog.Error("DefaultLang格式错误");
            return false;
        }
        if (langLibrary is 0 or < -1 or >= (1 << MaxLanguages) - 1)
        {
            CLog.Error("LangLibrary格式错误" + langLibrary);
            return false;
        }
        LangLibrary = (LocalELangLibrary)langLibrary;
        DefaultLang = (ELangType)defaultLang;
        return true;
    }
}
