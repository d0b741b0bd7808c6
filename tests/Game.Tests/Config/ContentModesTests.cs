namespace Zoqa.Tests.Config;

public sealed class ContentModesTests : IDisposable
{
    readonly ConfigMgr tables = AuthoredTables.Load();

    public ContentModesTests() => ClearLists();

    sealed class Mode(params int[] unlocked) : IContentMode
    {
        public bool IsOpen { get; set; } = true;

        public bool IsCityUnlocked(int id) => unlocked.Contains(id);

        public bool IsMilkUnlocked(int id) => unlocked.Contains(id);
    }

    public void Dispose()
    {
        ClearLists();
        ConfigRead.ReloadConfig(tables.dicChristmasLevel);
        tables.UpdateAllTypeCityBgConfig();
    }

    /// <summary>Clears the lists that are filled when the game starts, because all tests share them.</summary>
    void ClearLists()
    {
        tables.Modes.Clear();
        tables.bgDic_MainLevel.Clear();
        tables.bgDic_CityEvent.Clear();
        tables.bgDic_Christmas.Clear();
    }

    [Fact]
    public void Unlocked_cities_of_all_modes_come_first()
    {
        var (winter, fairs, moon) = (new Mode(8), new Mode(301), new Mode(40001, 1) { IsOpen = false });
        tables.Modes[MilkType.MainGame] = new Mode(1);
        tables.Modes[MilkType.CityEvent] = fairs;
        tables.Modes[MilkType.Christmas] = winter;
        tables.Modes[MilkType.MidAutumn] = moon;
        tables.bgDic_MainLevel.AddRange([1, 2]);
        tables.bgDic_CityEvent.AddRange([301, 302]);
        tables.bgDic_Christmas.Add(8);
        tables.dicChristmasLevel[8] = new() { id = 8, bgName = "snow" };

        tables.UpdateAllTypeCityBgConfig();
        Assert.Equal([10, 3011, 400012, 84, 20, 3021], tables.allTypecityConfigs.Select(city => city.id));

        winter.IsOpen = fairs.IsOpen = false;
        tables.UpdateAllTypeCityBgConfig();
        Assert.Equal([10, 3011, 400012, 84, 20, 3021], tables.allTypecityConfigs.Select(city => city.id));
        Assert.Equal("snow", tables.GetImgBgNameWithTypeID(84));
        Assert.True(tables.IsUnlockTypeCityConfigByTypeID(84) && !tables.IsUnlockTypeCityConfigByTypeID(20));
    }

    [Fact]
    public void Missing_rows_give_empty_results()
    {
        Assert.Null(tables.GetCityMilkTeaConfigList(99));
        Assert.Null(tables.GetTypeMilkConfigWithTypeID(10011));
        Assert.Equal((-1, -1), tables.GetPassLevelReward(9, 1));
        Assert.Equal(0, tables.GetItemIdByWeight(63));
        Assert.Empty(tables.GetZeroWeightIdList(2));
    }
}
