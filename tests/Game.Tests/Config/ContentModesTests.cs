/*
 * Checks how ConfigMgr merges the cities of several content modes into one list, and what its
 * lookups return when nothing matches. Each test registers fake modes in tables.Modes and then
 * calls UpdateAllTypeCityBgConfig to rebuild the list. ConfigMgr is shared, so Modes is emptied
 * before each test, and afterwards the list is rebuilt without the fakes.
 */
using Zoqa.Album;

namespace Zoqa.Tests.Config;

public sealed class ContentModesTests : IDisposable
{
    readonly ConfigMgr tables = AuthoredTables.Load();

    public ContentModesTests() => tables.Modes.Clear();

    /// <summary>A mode without drinks, in which the player has unlocked some of the cities.</summary>
    sealed class Mode(int[] cities, params int[] unlocked) : IContentMode
    {
        public bool IsOpen { get; set; } = true;

        public IEnumerable<int> Cities => cities;

        public IReadOnlyCollection<int> Drinks => [];

        public IEnumerable<DrinkGroup> DrinkGroups => [];

        public bool IsCityUnlocked(int id) => unlocked.Contains(id);

        public bool IsDrinkUnlocked(int id) => false;

        /// <summary>
        /// Answers for any id and puts it into cityBg, so a test can see which id was asked for.
        /// </summary>
        public CityConfig? FindCity(int id) => new() { cityBg = $"view of {id}" };

        public MilkTeaConfig? FindDrink(int id) => null;

        public string HowToReach(int city) => "";

        public string WhereToFind(int drink) => "";
    }

    public void Dispose()
    {
        tables.Modes.Clear();
        tables.UpdateAllTypeCityBgConfig();
    }

    [Fact]
    public void Unlocked_cities_of_all_modes_come_first()
    {
        var (winter, fairs, moon) = (new Mode([8], 8), new Mode([301, 302], 301), new Mode([40001], 40001) { IsOpen = false });
        tables.Modes[MilkType.MainGame] = new Mode([1, 2], 1);
        tables.Modes[MilkType.CityEvent] = fairs;
        tables.Modes[MilkType.Christmas] = winter;
        tables.Modes[MilkType.MidAutumn] = moon;

        // City 301 of mode 1 becomes 301 * 10 + 1 = 3011. The unlocked cities 1, 301, 40001 and 8
        // come first, then the locked 2 and 302. Within both groups the mode digit decides, not
        // the order of registration: winter was added before moon but follows it.
        tables.UpdateAllTypeCityBgConfig();
        // The last digit of each id is its mode.
        Assert.Equal([10, 3011, 400012, 84, 20, 3021], tables.allTypecityConfigs.Select(city => city.id));

        // Closing a mode must not remove or move its cities. The closed moon mode is listed above
        // as well.
        winter.IsOpen = fairs.IsOpen = false;
        tables.UpdateAllTypeCityBgConfig();
        Assert.Equal([10, 3011, 400012, 84, 20, 3021], tables.allTypecityConfigs.Select(city => city.id));
        // The mode digit is split off again, so 84 asks the winter mode for city 8.
        Assert.Equal("view of 8", tables.GetImgBgNameWithTypeID(84));
        Assert.True(tables.IsUnlockTypeCityConfigByTypeID(84) && !tables.IsUnlockTypeCityConfigByTypeID(20));
    }

    [Fact]
    public void Missing_rows_give_empty_results()
    {
        // Modes is empty here, so no mode can supply a city or drink. Callers have to expect null,
        // -1, 0 or an empty list, depending on the method.
        Assert.Null(tables.GetCityMilkTeaConfigList(99));
        Assert.Null(tables.GetTypeMilkConfigWithTypeID(10011));
        Assert.Equal((-1, -1), tables.GetPassLevelReward(9, 1));
        Assert.Equal(0, tables.GetItemIdByWeight(63));
        Assert.Empty(tables.GetZeroWeightIdList(2));
    }
}
