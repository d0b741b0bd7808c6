using System.Globalization;
using Zoqa.Fairs;
using Zoqa.Tests.Config;

namespace Zoqa.Tests.Fairs;

public sealed class FairRecordTests : SavedDataTest
{
    /// <summary>The tables may no longer contain a fair that the player has visited.</summary>
    [Fact]
    public void Loaded_boards_are_saved_unchanged()
    {
        AuthoredTables.Load();
        List<string> grades = ["3_5_40_0_1_1_1_6", "4_7_0_1_4_4_1_7", "99_1_20_0_2_1_1_1"];
        List<string> slots = ["3#1_11/12#0_", "4", "99#0_"], orders = ["3#1001_90301_0_0_1101#0_90302_1_2_", "4", "99"];
        var saved = new CityEventLevelManager
            { data = new() { gradeInfoData = [.. grades, "5_5_40"], boxStateData = [.. slots], milkInfoData = [.. orders] } };
        Assert.Equal((3, 4, 1), (saved.RecordOf(3).curLevelIndex, saved.RecordOf(4).curLevelIndex, saved.RecordOf(5).curLevelIndex));

        saved.OnSave();
        Assert.Equal<List<string>>([.. grades, .. slots, .. orders],
            [.. saved.data.gradeInfoData, .. saved.data.boxStateData, .. saved.data.milkInfoData]);
    }

    /// <summary>Sets the fields by reflection, so that the test includes new ones.</summary>
    [Fact]
    public void All_fields_of_a_record_are_saved()
    {
        AuthoredTables.Load();
        var saved = new CityEventLevelManager();
        var record = saved.RecordOf(3);
        // The waiting cards are not part of the record, because all fairs share them.
        foreach (var field in typeof(FairRecord).GetFields()
            .Where(static field => field.FieldType.IsValueType && field.DeclaringType != typeof(CardSupplyData)))
            field.SetValue(record, Convert.ChangeType(1, field.FieldType, CultureInfo.InvariantCulture));

        saved.OnSave();
        Assert.Equal(Json.ToJson(record), Json.ToJson(new CityEventLevelManager { data = saved.data }.RecordOf(3)));
    }
}
