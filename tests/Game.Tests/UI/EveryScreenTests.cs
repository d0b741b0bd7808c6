using Zoqa.Album;
using Zoqa.Engine;
using Zoqa.Festivals;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.MoonFair;
using Zoqa.Party;
using Zoqa.Play;
using Zoqa.Profile;
using Zoqa.Stores;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.UI;

/// <summary>Opens each screen of the game over a level, and closes it at any moment. New screens take part by themselves.</summary>
public sealed class EveryScreenTests : GameRun
{
    /// <summary>What screens are opened with that cannot do without.</summary>
    static readonly Dictionary<string, Func<object[]>> samples = new()
    {
        [nameof(ChristmasMulCollectionUI)] = static () => [new EventGrade(1, 1, IsFirst: true, PassesLevel: false)],
        [nameof(CityEventChatUI)] = static () => [new Story([.. ConfigMgr.Instance.dicChat.Values.Take(2)], 140, static () => { })],
        [nameof(CharacterIllustrateDetailUI)] = static () => [0, new DynamicListProvider<AlbumGuest> { datas = AlbumGuest.All() }],
        [nameof(CitysIllustrateDetailUI)] = static () => [Places.Cities()[0]],
        [nameof(CityEventMulCollectionUI)] = static () => [new EventGrade(1, 1, true, false)],
        [nameof(CoinLackUI)] = static () => [BoxControl.FirstcommitBoxIndex + 1],
        [nameof(collectionUI)] = static () => [ConfigMgr.Instance.dicGrades[6]],
        [nameof(GetNormalItemUI)] = static () => [new List<RewardData> { new(ItemHConst.ItemId_Gold, 50) }, false, ""],
        [nameof(GetSpecialItemUI)] = static () => [new RewardData(2000, 1)],
        [nameof(GradeUpUI)] = static () => [ConfigMgr.Instance.dicGrades[2]],
        [nameof(MidAutumnMainFunUI)] = static () => [MidAutumnActControl.I.Level],
        [nameof(MidAutumnMulCollectionUI)] = static () => [new EventGrade(1, 1, IsFirst: true, PassesLevel: false)],
        [nameof(MulCollectionUI)] = static () => [ConfigMgr.Instance.dicGrades[1]],
        [nameof(MilkTeaIllustrateDetailUI)] = static () => [DrinkGroup.OfCities().First().Drinks[0]],
        [nameof(NewCitysIllustrateDetailUI)] = static () => [0, Places.Cities()],
        [nameof(NewMainLevelPlayUI)] = static () => [LevelModelChangeCtrl.I.Current],
        [nameof(NewMilkTeaIllustrateDetailUI)] = static () => [0, new DynamicListProvider<MilkTeaConfig?> { datas = [.. DrinkGroup.OfCities().First().Drinks] }],
        [nameof(NewTitleUI)] = static () => [new RewardData(300000, 1)],
        [nameof(PropUnlockUI)] = static () => [ItemHConst.Item_Magnet],
        [nameof(ReplayLevelUI)] = static () => [2],
        [nameof(RestarCertainUI)] = static () => [nameof(NewSettingUI)],
        [nameof(StackActivityStageUI)] = static () => [12],
        [nameof(ShopBuyPopUI)] = static () => [ShopControl.I.GetProduct(501)!, ShopControl.I.GetProduct(501)!.Way!],
        [nameof(TipUI)] = static () => ["Hello", UITipType.NormalTip],
        [nameof(WeekChallGameSettleUI)] = static () => [new PartyDrink(ConfigMgr.Instance.dicWeekChallLevel[103], 2, false)],
    };

    readonly Player player;

    public EveryScreenTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.Live(1);
    }

    public static TheoryData<string> Names => [.. TemplateNamesTests.Parts.Where(static part => part.IsSubclassOf(typeof(BaseUI))).Select(static part => part.Name)];

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void It_can_be_closed_at_any_moment(string name)
    {
        Screens.CloseForName(name);
        player.Live(1);

        Show();
        Close();

        var screen = Show();
        for (var frame = 0; frame < 60 && !screen.isInstance; frame++)
            player.Live(1 / 60f);
        Assert.True(screen.isInstance || Errors.Count > 0, "It never came");
        Close();

        Show();
        player.Live(1);
        player.Press(Key.Enter);
        player.Press(Key.Escape);
        player.Press(Key.Escape);
        player.Press(Key.Enter);
        Close();
        Assert.True(Errors.Count == 0, string.Join('\n', Errors));

        BaseUI Show() => Screens.ShowForName(name, samples.GetValueOrDefault(name)?.Invoke() ?? [])!;

        void Close()
        {
            Screens.CloseForName(name);
            player.Live(1);
            Assert.Null(GameObject.Find(name));
        }
    }
}
