/*
 * Maps the class name of a screen to a function that builds the arguments for opening it. Of looks
 * up the name and runs the function, so tables and controllers are read at that moment and must be
 * loaded by then. Each call builds a new array. A name without an entry gives an empty array:
 * ReplayLevelUI gets the number 2, an unlisted screen gets nothing.
 */
namespace Zoqa.Developer;

/// <summary>
/// Sample arguments for all screens that cannot open without any. Developers and tests use them to open any screen.
/// </summary>
public static class ScreenSamples
{
    /// <summary>
    /// The arguments are untyped, so the compiler does not check their number, order or types
    /// against the screen; change an entry together with its screen. Entries that pick a fixed row
    /// or product, such as grade 6 or product 501, rely on it being in the tables. If a key is
    /// written twice, the later entry silently replaces the earlier one. The function inside the
    /// entry for TransitionUI is itself the argument and is not run here.
    /// </summary>
    static readonly Dictionary<string, Func<object[]>> samples = new()
    {
        [nameof(ChristmasMulCollectionUI)] = static () => [new EventGrade(1, 1, IsFirst: true, PassesLevel: false)],
        [nameof(CityEventChatUI)] = static () => [new Story([.. Tables.dicChat.Values.Take(2)], 140, static () => { })],
        [nameof(CharacterIllustrateDetailUI)] = static () => [0, new DynamicListProvider<AlbumGuest> { datas = AlbumGuest.All() }],
        [nameof(CitysIllustrateDetailUI)] = static () => [Places.Cities()[0]],
        [nameof(CityEventMulCollectionUI)] = static () => [new EventGrade(1, 1, true, false)],
        [nameof(CoinLackUI)] = static () => [BoxControl.FirstcommitBoxIndex + 1],
        [nameof(collectionUI)] = static () => [Tables.dicGrades[6]],
        [nameof(GetNormalItemUI)] = static () => [new List<RewardData> { new(ItemHConst.ItemId_Gold, 50) }, false, ""],
        [nameof(GetSpecialItemUI)] = static () => [new RewardData(2000, 1)],
        [nameof(MidAutumnMainFunUI)] = static () => [MidAutumnActControl.I.Level],
        [nameof(MidAutumnMulCollectionUI)] = static () => [new EventGrade(1, 1, IsFirst: true, PassesLevel: false)],
        [nameof(MulCollectionUI)] = static () => [Tables.dicGrades[1]],
        [nameof(MilkTeaIllustrateDetailUI)] = static () => [DrinkGroup.OfCities().First().Drinks[0]],
        [nameof(NewCitysIllustrateDetailUI)] = static () => [0, Places.Cities()],
        [nameof(NewMainLevelPlayUI)] = static () => [LevelModelChangeCtrl.I.Current],
        [nameof(NewMilkTeaIllustrateDetailUI)] = static () =>
            [0, new DynamicListProvider<MilkTeaConfig?> { datas = [.. DrinkGroup.OfCities().First().Drinks] }],
        [nameof(NewTitleUI)] = static () => [new List<RewardData> { new(300001, 1), new(300000, 1) }],
        [nameof(PropUnlockUI)] = static () => [ItemHConst.Item_Magnet],
        [nameof(ReplayLevelUI)] = static () => [2],
        [nameof(RestarCertainUI)] = static () => [nameof(NewSettingUI)],
        [nameof(StackActivityStageUI)] = static () => [12],
        [nameof(ShopBuyPopUI)] = static () => [ShopControl.I.GetProduct(501)!, ShopControl.I.GetProduct(501)!.Way!],
        [nameof(TipUI)] = static () => ["Hello", UITipType.NormalTip],
        [nameof(TransitionUI)] = static () => [static () => LevelModel.Leave(StartOpenReason.LevelBack)],
        [nameof(WeekChallGameSettleUI)] = static () => [new PartyDrink(Tables.dicWeekChallLevel[103], 2, false)],
    };

    /// <summary>The sample arguments for a screen; empty for most.</summary>
    public static object[] Of(string screen) => samples.GetValueOrDefault(screen)?.Invoke() ?? [];
}
