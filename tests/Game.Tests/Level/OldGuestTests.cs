/*
 * Checks that loading repairs what it can in saved guests and orders. Each test changes the saved
 * state, restarts the controllers and enters the level again.
 */
namespace Zoqa.Tests.Level;

public sealed class OldGuestTests : LevelTest
{
    [Fact]
    public void Guests_in_old_saves_stay()
    {
        LevelControl.I.EnterLevel();
        var record = DataManagerPool.Instance.GetModel<LevelManager>()!;
        record.OnSave();
        record.data.milkTeaInfoDic["1"] = ["1001_0_0_1101", "1002_0_0_", "1003_0_0_"];
        // In this older form the guests are listed apart from the orders, with -1 for an empty
        // seat. The order texts have no guest at the end.
        record.data.characterImgIndexDic["1"] = [1003, -1, -1];
        record.SaveLocalData(Json.ToJson(record.data));
        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();
        Assert.Equal((1003, -1, 1), (LevelControl.I.Main.CharacterAt(0), LevelControl.I.Main.CharacterAt(1), Orders[0].comFormulationIDs.Count));
        // Saves in the current form, so the second restart checks that the guest survives the
        // conversion.
        LevelControl.I.OnSave();
        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();
        Assert.Equal(1003, LevelControl.I.characterImgIndex[0]);
    }

    [Fact]
    public void A_guest_missing_from_the_tables_is_replaced_but_the_order_stays()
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
