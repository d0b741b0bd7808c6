namespace GameFrame;

/// <summary>What a release sets for itself, in a file beside its content.</summary>
public sealed class ProjectSetting
{
    internal const string FileName = "ProjectSetting.json";

    const int MostLanguages = 15;

    /// <summary>A bit for each <see cref="ELangType"/>; -1 for all.</summary>
    public int langLibrary;

    /// <summary>A number of <see cref="ELangType"/>.</summary>
    public int defaultLang;

    public LocalELangLibrary LangLibrary { get; private set; }

    public ELangType DefaultLang { get; private set; }

    /// <summary>Whether the file names languages. From then on they are those of the build.</summary>
    public bool VerifyLangValue()
    {
        if (defaultLang is < 0 or >= MostLanguages)
        {
            CLog.Error("DefaultLang格式错误");
            return false;
        }
        if (langLibrary is 0 or < -1 or >= (1 << MostLanguages) - 1)
        {
            CLog.Error("LangLibrary格式错误" + langLibrary);
            return false;
        }
        (LangLibrary, DefaultLang) = ((LocalELangLibrary)langLibrary, (ELangType)defaultLang);
        return true;
    }
}
