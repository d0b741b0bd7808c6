namespace Zoqa.Tests.Level;

public sealed class OldGuestTests : LevelTest
{
    [Fact]
    public void Guests_of_an_older_save_stay()
    {
        LevelControl.I.EnterLevel();
        var record = DataManagerPool.Instance.GetModel<LevelManager>()!;
        record.OnSave();
        record.data.milkTeaInfoDic["1"] = ["1001_0_0_1101", "1002_0_0_", "1003_0_0_"];
        record.data.characterImgIndexDic["1"] = [1003, -1, -1];
        record.SaveLocalData(Json.ToJson(record.data));
        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();
        Assert.Equal((1003, -1, 1), (LevelControl.I.Main.CharacterAt(0), LevelControl.I.Main.CharacterAt(1), Orders[0].comFormulationIDs.Count));
        LevelControl.I.OnSave();
        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();
        Assert.Equal(1003, LevelControl.I.characterImgIndex[0]);
    }

    [Fact]
    public void Somebody_else_goes_on_with_the_order_of_a_guest_whom_the_tables_no_longer_know()
    {
        LevelControl.I.EnterLevel();
        Order(0, new() { id = 1001, characterID = 9999, comFormulationIDs = { Tea } });
        LevelControl.I.OnSave();
        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();
        Assert.Equal((1001, 1), (Orders[0].id, Orders[0].comFormulationIDs.Count));
        Assert.Contains(Orders[0].characterID, Tables.dicCharacterImg.Keys);
    }
}
