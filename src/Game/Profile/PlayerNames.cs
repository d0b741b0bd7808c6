namespace Zoqa.Profile;

/// <summary>Creates names for the player.</summary>
static class PlayerNames
{
    /// <summary>Returns the name of a new player, which ends with the last six characters of the player's id.</summary>
    public static string ForNewPlayer()
    {
        var id = LoginControl.I.isLoginSuc ? $"{LoginControl.I.Uid}" : AppInfoManager.GetDeviceId();
        return Lang.Text("PersonalInfo_initName", id == "" ? "123456" : id[^Math.Min(id.Length, 6)..]);
    }

    /// <summary>
    /// Returns a random name in a random language, by the weights in the table; null if there is no other name.
    /// </summary>
    public static string? DrawOther(string current)
    {
        var languages = Tables.dicPlayerNameWeight.Values
            .Select(row => new RandWeigntTemplate<ELangType>((ELangType)row.id, row.randomWeigInG))
            .Where(static language => language.Weight > 0).ToList();
        return RandomHelper.GetRandomWeight(languages) is { } drawn ? Draw(drawn.Data, current) : null;
    }

    static string? Draw(ELangType language, string current)
    {
        var names = Tables.dicPlayerNameLang.Values.Select(row => Translate(row, language)).Where(name => name != "" && name != current).ToList();
        return names.Count == 0 ? null : names[RandomHelper.Random(0, names.Count - 1)];
    }

    static string Translate(PlayerNameLangConfig name, ELangType language) => language switch
    {
        ELangType.ZH_CN => name.zh_ch,
        ELangType.ZH_TW => name.zh_tw,
        ELangType.EN => name.en,
        ELangType.JA => name.ja,
        ELangType.KO => name.ko,
        ELangType.RU => name.ru,
        ELangType.SP => name.sp,
        ELangType.Fr => name.fr,
        ELangType.Po => name.po,
        ELangType.Ge => name.ge,
        ELangType.It => name.It,
        ELangType.Ma => name.Ma,
        ELangType.In => name.In,
        _ => "",
    };
}
