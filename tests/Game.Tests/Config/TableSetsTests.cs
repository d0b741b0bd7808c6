/*
 * Checks which asset set each config table is loaded from. The test writes small bundles into a
 * temporary folder, points the global BundleStore.Content at it, runs DealZoqaConfigControl_Online
 * and reads the reloaded dictionaries. Tables and store are static state shared with other tests,
 * so Dispose has to put both back.
 */
using Zoqa.Engine.Assets;

namespace Zoqa.Tests.Config;

public sealed class TableSetsTests : IDisposable
{
    readonly ConfigMgr tables = AuthoredTables.Load();
    readonly BundleStore content = BundleStore.Content;
    readonly string folder = Directory.CreateTempSubdirectory("zoqa").FullName;

    public void Dispose()
    {
        // The store and Process are restored before the tables are loaded again, so that the
        // reload no longer depends on the folder, which is deleted last.
        BundleStore.Content = content;
        tables.Process = null;
        AuthoredTables.Load();
        ConfigRead.ReloadConfig(tables.dicOnlineValue);
        ConfigRead.ReloadConfig(tables.dicMilkTea);
        ConfigRead.ReloadConfig(tables.dicGrades);
        Directory.Delete(folder, true);
    }

    static void Write(string path, params (string Kind, string Name, byte[] Bytes)[] assets)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        BundleFile.Write(file, "set", assets);
    }

    static byte[] Drink(int id) => System.Text.Encoding.UTF8.GetBytes($"{{\"Datas\":[{{\"id\":{id}}}]}}");

    [Fact]
    public async Task Operator_overrides_the_table_sets_of_the_variant()
    {
        Write($"{folder}/resrecordassettool.bundle", ("text", "ResRecordAssetTool", """{"configResTypes":["ConfigB","ConfigC"]}"""u8.ToArray()));
        Write($"{folder}/data/configb.bundle", ("text", "MilkTeaConfig", Drink(1)));
        Write($"{folder}/data/configc.bundle",
            ("text", "MilkTeaConfig", Drink(2)), ("text", "GradesConfig", """{"Datas":[{"grade":1}]}"""u8.ToArray()));
        BundleStore.Content = new(folder);
        // Process asks for set 2 for both tables, while row 1005 names 1. Drink 1 is only in
        // configb and grade 1 only in configc, which the assertions rely on.
        tables.Process = new() { MilkTeaConfigRes = 2, GradesConfigRes = 2 };
        tables.dicOnlineValue[1005] = new() { id = 1005, localValueA = "1_1" };
        var calls = 0;
        var ready = new TaskCompletionSource();

        tables.DealZoqaConfigControl_Online(() =>
        {
            // Counting apart from TrySetResult lets a second callback show up as a wrong count
            // instead of an exception inside the callback.
            calls++;
            ready.TrySetResult();
        });
        await ready.Task.WaitAsync(TimeSpan.FromSeconds(5));

        Assert.Equal(1, calls);
        Assert.Equal([1], tables.dicMilkTea.Keys);
        Assert.Equal([1], tables.dicGrades.Keys);
        Assert.Equal(Enumerable.Range(1, tables.dicCity.Count - 1), tables.bgDic_MainLevel);
        Assert.Equal(tables.dicCity.Count, tables.cityDic.Count);
    }
}
