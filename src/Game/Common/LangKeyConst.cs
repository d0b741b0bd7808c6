/*
 * Names the keys of texts, so that callers pass a constant to the text lookup instead of repeating
 * the key. The constants hold only keys, and turning one into words is left to the caller. The
 * method at the end does its own lookup: it finds a prop by its id in PropControl and returns the
 * translated name.
 */
namespace Zoqa;

/// <summary>Keys of texts that the code looks up by name.</summary>
public static class LangKeyConst
{
    public const string ChallengeCount = "CoinActivity_HomeUI_ChallengeCount";
    public const string LimitedInfo = "CoinActivity_PlayUI_Limited";
    public const string CityEventTitle = "CityEventHomeUI_Title";
    public const string CityEventStart = "CityEventHomeUI_Start";
    public const string CityEventLock = "CityEventHomeUI_Lock";
    public const string Quest1 = "CityEventQuestUI_Quest1";
    public const string Quest2 = "CityEventQuestUI_Quest2";
    public const string Quest3 = "CityEventQuestUI_Quest3";
    public const string Quest4 = "CityEventQuestUI_Quest4";
    public const string Quest5 = "CityEventQuestUI_Quest5";
    public const string StackActivityHomeUI_Start = "StackActivityHomeUI_Start";
    public const string StackActivityHomeUI_Continue = "StackActivityHomeUI_Continue";
    public const string StackFreeCount = "StackActivityHomeUI_Free";
    public const string StackProcess = "StackActivityUI_Process";
    public const string StackCondition = "StackActivityUI_Condition";
    /// <summary>
    /// The key ends in NormalOrder, unlike the constant, so search for both when tracing this text.
    /// </summary>
    public const string StackAnyOrder = "StackActivityUI_NormalOrder";
    public const string StackOrder = "StackActivityUI_StackOrder";
    public const string StackHistoryRecord = "StackActivitySettleUI_HistoryRecord";
    public const string StackRecord = "StackActivitySettleUI_Record";
    public const string StackReviveContent = "StackActivityReviveUI_Content";
    public const string StackReviveCount = "StackActivityReviveUI_ReviveCount";
    public const string StackMagnetLack = "StackActivityUI_MagnetLack";
    public const string StackArrangeLack = "StackActivityUI_ArrangeLack";
    public const string StackSupplyTime = "StackActivityUI_SupplyTime";

    /// <summary>The name of a prop in the player's language.</summary>
    public static string GetPropNameById(int id)
    {
        // The first prop whose Item equals the id decides. Its name is translated, and white space
        // around the result is cut off.
        if (Array.Find(PropControl.I.All, prop => prop.Item == id) is { } prop)
            return Lang.Text(prop.Texts.Name).Trim();
        // An unknown id is logged instead of throwing, and the caller gets an empty name.
        CLog.Error($"错误Id {id} in {nameof(GetPropNameById)}");
        return "";
    }
}
