/*
 * Wraps one configuration row and turns its numbers into booleans and enum values on each read, so
 * callers need not know how the table encodes them.
 */
using static Zoqa.Config.ProcessConst;

namespace Zoqa.Common;

/// <summary>The features and tables of the variant that this player gets.</summary>
public sealed record CurProcessData(ProcessDyConfig Row)
{
    /// <summary>
    /// Only 1 switches a feature on; 0, 2 or a negative number reads as false.
    /// </summary>
    public bool isOpenAgrEmjoyChange => Row.isOpenAgrEmjoyChange == 1;
    public bool isOpenCoinBoxAutoRefresh => Row.isOpenCoinBoxAutoRefresh == 1;
    public bool isOpenHandGuide => Row.isOpenHandGuide == 1;
    public bool isOpenAccumulateCoinMul => Row.isOpenAccumulateCoinMul == 1;
    public bool isOpenCollectingUIBtnDot => Row.isOpenCollectingUIBtnDot == 1;
    public bool isOpenHangUpProfit => Row.isOpenHangUpProfit == 1;
    public bool isNeedCoinLackUI => Row.isNeedCoinLackUI == 1;
    public bool isNeedRewardInfoRemind => Row.isNeedRewardInfoRemind == 1;
    /// <summary>
    /// The cast does not check the number: one without a named member passes through without an
    /// exception.
    /// </summary>
    public ConfigResType MilkTeaConfigRes => (ConfigResType)Row.MilkTeaConfigRes;
    public ConfigResType GradesConfigRes => (ConfigResType)Row.GradesConfigRes;
    public ConfigResType BoxStateConfigRes => (ConfigResType)Row.BoxStateConfigRes;
    public ConfigResType CityConfigRes => (ConfigResType)Row.CityConfigRes;
}
