/*
 * Checks the authored tables against each other: the chain of cities and grades, drink unlocks,
 * ingredient colours, boards and fallback rows. xUnit builds a new instance for each test, so the
 * constructor loads the tables and sorts the cities by cityLevel before each one. The tests look
 * up rows by key, so a missing row fails a test just as a wrong value does.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Config;

/// <summary>Rules that the tables must follow, so that the player can complete every city.</summary>
public sealed class CityTablesTests
{
    readonly ConfigMgr tables;
    readonly List<CityConfig> cities;

    public CityTablesTests()
    {
        tables = AuthoredTables.Load();
        cities = [.. tables.dicCity.Values.OrderBy(city => city.cityLevel)];
    }

    /// <summary>
    /// Leaves out the city with the highest cityLevel, which has no next city to lead to. Its menu
    /// and board are therefore not checked.
    /// </summary>
    IEnumerable<CityConfig> Playable => cities.SkipLast(1);

    /// <summary>
    /// Searches only the assembly of ConfigMgr. IsSubclassOf also accepts indirect descendants but
    /// not TBase itself.
    /// </summary>
    static IEnumerable<Type> ConcreteTypes<TBase>() =>
        typeof(ConfigMgr).Assembly.GetTypes().Where(static type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(TBase)));

    [Fact]
    public void Every_grade_has_a_row_and_each_city_leads_to_the_next()
    {
        Assert.Equal(Enumerable.Range(1, cities.Count), cities.Select(city => city.cityLevel));
        // The keys are compared in order, so the rows must run upwards from 1 without a gap and
        // stop just before the last city's characterLevel.
        Assert.Equal(Enumerable.Range(1, cities[^1].characterLevel - 1), tables.dicGrades.Keys);
        Assert.All(tables.dicGrades.Values, grade => Assert.True(grade.needEXP >= 1));
        foreach (var (city, next) in cities.Zip(cities.Skip(1)))
        {
            // characterLevel is the first grade after the city. With a value of 6, row 5 ends the
            // city and must carry the next city's id and some money.
            var last = tables.dicGrades[city.characterLevel - 1];
            Assert.Equal((next.id.ToString(), true), (last.pass_reward, last.money != ""));
        }
        // The loop has found one rewarding row per next city, so an equal count means that no
        // other grade gives a pass_reward.
        Assert.Equal(cities.Count - 1, tables.dicGrades.Values.Count(grade => grade.pass_reward != ""));
    }

    [Fact]
    public void City_starts_with_three_drinks_and_unlocks_the_others()
    {
        // The grade at which the current city begins. If the first city has characterLevel 6, the
        // second begins at 6, and its drink with rankIndex 8 must be the nc_reward of row 7.
        var first = 1;
        foreach (var city in Playable)
        {
            var menu = city.milkTeaId.Select(id => tables.dicMilkTea[id]).ToList();
            Assert.True(menu.Count(milk => milk.rankIndex == first) >= 3);
            foreach (var milk in menu.Where(milk => milk.rankIndex != first))
                Assert.Equal(milk.id.ToString(), tables.dicGrades[milk.rankIndex - 1].nc_reward);
            first = city.characterLevel;
        }
    }

    [Fact]
    public void Ingredients_of_a_city_have_different_colours()
    {
        foreach (var city in Playable)
        {
            // Drinks may share an ingredient. Distinct keeps one copy of its id, so that it does
            // not clash with itself.
            var ingredients = city.milkTeaId.SelectMany(id => tables.dicMilkTea[id].formulationIDs).Distinct();
            // The colour values are joined to text because GroupBy would compare arrays by
            // reference, not by content.
            var sameColour = ingredients.GroupBy(id => string.Join(',', tables.dicFormulation[id].boardColor)).Where(group => group.Count() > 1);
            Assert.Empty(sameColour.Select(group => group.Key));
        }
    }

    [Fact]
    public void Every_city_has_a_playable_board()
    {
        foreach (var city in Playable)
        {
            var (board, orders) = (tables.dicBoxState[city.cityLevel], tables.dicOrders[city.cityLevel]);
            Assert.Equal(18, board.initBoxState.Length);
            // Of the 18 entries, at least one of the last three, at indexes 15 to 17, must be -3.
            Assert.Contains(-3, board.initBoxState[15..]);
            Assert.True(board.initBoxState[6] > 0, "This price decides how rewards grow");
            // Whole and half factors pass: 1.5 leaves 0, while 1.25 leaves 0.25. Halves are exact
            // in binary, so comparing with 0 is reliable.
            Assert.True(tables.GetDailyCoinLevelFactor(city.cityLevel) % 0.5 == 0, "Other factors would give rewards that are no round numbers");
            Assert.True(board.coinForEvery > 0 && board.expForEvery > 0 && board.needMaterialNum.Sum() > 0);
            Assert.Equal((2, 5), (orders.cardWeight.Length, orders.characterWeight.Length));
        }
    }

    [Fact]
    public void Fallback_rows_exist()
    {
        Assert.True(tables.dicFormulation.ContainsKey(1001) && tables.dicMilkTea.ContainsKey(1001) && tables.dicCharacterImg.ContainsKey(1001));
        Assert.Contains(tables.dicCharacterImg.Values, customer => customer.unlockLevel == 1);
        Assert.Equal(tables.dicCharacterImg.Keys, tables.dicCharacterInfo.Keys);
        // Each parameter class is created through its parameterless constructor, just to learn
        // which row it needs.
        Assert.All(ConcreteTypes<OnLineConfigBase>(), type =>
            Assert.Contains(((OnLineConfigBase)Activator.CreateInstance(type)!).onlineConfigID, tables.dicOnlineValue.Keys));
        Assert.True(tables.settingConfig is { perAddPutMaxNum: > 0, putMaxNum: > 0, random_weight.Length: 2 });
    }

    [Fact]
    public void All_tables_load_without_errors()
    {
        var errors = new List<string>();
        void Keep(LogLevel level, string line)
        {
            if (level == LogLevel.Error)
                errors.Add(line);
        }
        Log.Written += Keep;
        // Selects the overload with one type parameter and no arguments, which is then closed over
        // each row type.
        var reader = typeof(ConfigRead).GetMethod(nameof(ConfigRead.readConfig), 1, [])!;
        foreach (var type in ConcreteTypes<BaseConfig>())
            if (type.Namespace == "Zoqa.Config" && type != typeof(SettingConfig))
                reader.MakeGenericMethod(type).Invoke(null, null);
        Log.Written -= Keep;

        Assert.Empty(errors);
    }
}
