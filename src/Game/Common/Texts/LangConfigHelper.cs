/*
 * Offers texts as properties, so that callers need neither a key nor the text module. Each
 * property calls Get, which asks LangModule for the text on every read; nothing is kept here, so a
 * reader that stores the string must read the property again to notice a change of language. The
 * compiler passes the property's name to Get as the key unless the property gives one itself. The
 * method for months builds its key from the number instead: 3 looks up "month_mapping_3", while 13
 * skips the lookup and gives "13".
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zoqa.Common;

/// <summary>
/// Texts that the code fills in, in the current language. A property has the name of its text key, unless it names another one.
/// </summary>
public static class LangConfigHelper
{
    /// <summary>The module with all texts.</summary>
    public static LangModule LangModule_P => GameFrameEntry.GetModule<LangModule>();

    /// <summary>
    /// The spelling of such a name is part of the key, including a small first letter as here and
    /// the capital in the next property. Renaming one to match the usual C# style would look up
    /// another key, and the compiler would not complain. To rename it, pass the old key to Get
    /// explicitly.
    /// </summary>
    public static string boxUnlock_FreeTip => Get();
    public static string BoxUnlock_Tip => Get();
    public static string ChristmasActivityUI_Tip => Get();
    public static string ChristmasActivityUI_Tip4 => Get();
    /// <summary>
    /// The last letter, like the H and M of the next two properties, is not part of the key.
    /// Without the explicit argument, Get would look for "ChristmasActivityUI_Tip5D".
    /// </summary>
    public static string ChristmasActivityUI_Tip5D => Get("ChristmasActivityUI_Tip5");
    public static string ChristmasActivityUI_Tip6H => Get("ChristmasActivityUI_Tip6");
    public static string ChristmasActivityUI_Tip7M => Get("ChristmasActivityUI_Tip7");
    public static string ChristmasActivityUI_Tip8 => Get();
    /// <summary>
    /// The TipEnd names lead to the keys Tip1 to Tip3, so a search for the property's name does not
    /// find the text. ChristmasActivityUI_Tip is a separate key without a number.
    /// </summary>
    public static string ChristmasActivityUI_TipEnd1D => Get("ChristmasActivityUI_Tip1");
    public static string ChristmasActivityUI_TipEnd2H => Get("ChristmasActivityUI_Tip2");
    public static string ChristmasActivityUI_TipEnd3M => Get("ChristmasActivityUI_Tip3");
    public static string ChristmasDesoUI_ProT => Get();
    public static string ChristmasDesoUI_Tip => Get();
    public static string ChristmasDesoUI_Tip4 => Get();
    public static string ChristmasDesoUI_Tip5 => Get();
    public static string ChristmasEntry_End => Get();
    public static string ChristmasEntry_Preparing => Get();
    public static string ChristmasLevel_Tip1 => Get();
    public static string ChristmasLevel_Tip2 => Get();
    public static string ChristmasLevel_Tip3 => Get();
    public static string ChristmasLevel_Tip5 => Get();
    public static string ChristmasSignUI_flg2 => Get();
    public static string ChristmasSignUI_flg4 => Get();
    public static string ChristmasSignUI_flg5 => Get();
    public static string ChristmasSignUI_Tip1 => Get();
    public static string ChristmasTravelQ_tip1 => Get();
    public static string ChristmasTravelQ_tip2 => Get();
    public static string CityTip_texTip => Get();
    public static string clearRemindUI_btnText => Get();
    public static string clearRemindUI_btnTextArr => Get();
    public static string clearRemindUI_btnTextMag => Get();
    public static string clearRemindUI_texArr => Get();
    public static string clearRemindUI_texMag => Get();
    public static string collectionUI_receive => Get();
    public static string dollstage_0 => Get();
    public static string dollstage_1 => Get();
    public static string dollstage_2 => Get();
    public static string dollstage_3 => Get();
    public static string dollstage_4 => Get();
    public static string dollstage_5 => Get();
    public static string guide_1007 => Get();
    public static string mainLevelPlayUI_T => Get();
    /// <summary>
    /// The key has a prefix that the property lacks, so it must be written out.
    /// </summary>
    public static string noCoin => Get("levelTipsUI_noCoin");
    public static string personal_role_gen => Get();
    public static string personal_role_title => Get();
    public static string personal_role_vip => Get();
    /// <summary>
    /// The numbers of this group have two digits, so the key is "PersonalInfo_Get01" and not
    /// "PersonalInfo_Get1". The GetTip keys further down have no leading zero.
    /// </summary>
    public static string PersonalInfo_Get01 => Get();
    public static string PersonalInfo_Get02 => Get();
    public static string PersonalInfo_Get03 => Get();
    public static string PersonalInfo_Get04 => Get();
    public static string PersonalInfo_Get05 => Get();
    public static string PersonalInfo_Get06 => Get();
    public static string PersonalInfo_Get07 => Get();
    public static string PersonalInfo_Get08 => Get();
    public static string PersonalInfo_Get09 => Get();
    public static string PersonalInfo_Get10 => Get();
    public static string PersonalInfo_Get11 => Get();
    public static string PersonalInfo_Get12 => Get();
    public static string PersonalInfo_Get13 => Get();
    public static string PersonalInfo_Get14 => Get();
    public static string PersonalInfo_Get15 => Get();
    public static string PersonalInfo_GetTip1 => Get();
    public static string PersonalInfo_GetTip2 => Get();
    public static string PersonalInfo_GetTip3 => Get();
    public static string PersonalInfo_nameTip1 => Get();
    public static string PersonalInfo_nameTip2 => Get();
    public static string propRemindUI_restartText => Get();
    public static string rewardRemindUI_unLockText => Get();
    public static string setting_loginTex => Get();
    public static string Task106_Des => Get();
    public static string Tip_NoBox => Get();
    public static string Tip_NoCard => Get();
    public static string Tip_NoMargent => Get();
    public static string weekChall_Tip => Get();
    public static string weekChallG_Get => Get();
    public static string weekChallG_tip => Get();
    public static string weekChallN_DescTime_01 => Get();
    public static string weekChallN_DescTime_02 => Get();
    public static string weekChallN_magnet => Get();
    public static string weekChallN_T1 => Get();
    public static string weekChallN_T2 => Get();
    public static string weekChallStart_ProT => Get();

    /// <summary>The name of a month from 1 to 12. For any other number, the number itself.</summary>
    public static string GetMonthLangValue(int month) =>
        month is >= 1 and <= 12 ? Get($"month_mapping_{month}") : month.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// CallerMemberName fills in the key at compile time, with the name of the member that contains
    /// the call. A call without an argument therefore belongs directly in the property whose name
    /// is the key; from a shared helper method, it would look up the helper's name instead.
    /// </summary>
    static string Get([CallerMemberName] string key = "") => GameFrameEntry.GetModule<LangModule>().Get(key);
}
