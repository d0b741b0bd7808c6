using Zoqa.Tests.Assets;

namespace Zoqa.Tests.Config;

public sealed class TableSetsTests : AssetTest
{
    readonly ConfigMgr tables = AuthoredTables.Load();

    public override void Dispose()
    {
        base.Dispose();
        tables.Process = null;
        AuthoredTables.Load();
        ConfigRead.ReloadConfig(tables.dicOnlineValue);
        ConfigRead.ReloadConfig(tables.dicMilkTea);
        ConfigRead.ReloadConfig(tables.dicGrades);
    }

    static byte[] Drink(int id) => System.Text.Encoding.UTF8.GetBytes($"{{\"Datas\":[{{\"id\":{id}}}]}}");

    [Fact]
    public void The_operator_s_set_goes_before_the_variant_s_and_the_road_is_built_once_all_are_there()
    {
        Write("resrecordassettool.bundle", ("text", "ResRecordAssetTool", """{"configResTypes":["ConfigB","ConfigC"]}"""u8.ToArray()));
        Write("data/configb.bundle", ("text", "MilkTeaConfig", Drink(1)));
        Write("data/configc.bundle", ("text", "MilkTeaConfig", Drink(2)), ("text", "GradesConfig", """{"Datas":[{"grade":1}]}"""u8.ToArray()));
        tables.Process = new() { MilkTeaConfigRes = 2, GradesConfigRes = 2 };
        tables.dicOnlineValue[1005] = new() { id = 1005, localValueA = "1_1" };
        var calls = 0;

        tables.DealZoqaConfigControl_Online(() => calls++);
        Frames(20);

        Assert.Equal(1, calls);
        Assert.Equal([1], tables.dicMilkTea.Keys);
        Assert.Equal([1], tables.dicGrades.Keys);
        Assert.Equal(Enumerable.Range(1, 15), tables.bgDic_MainLevel);
        Assert.Equal(16, tables.cityDic.Count);
    }
}
