namespace Zoqa.Level;

/// <summary>What developers may do to the orders.</summary>
public sealed partial class LevelControl
{
    const int FirstTestDrink = 1_000_000;

    int gmMilkTeaCounter;

    /// <summary>Orders a drink that no table knows.</summary>
    /// <param name="cups">With any ingredients; 0 for the recipe.</param>
    public void RandomOrderInfo_GM(int slot, int guest, string imageName, int cups, int[] cards)
    {
        var id = FirstTestDrink + gmMilkTeaCounter++;
        Config.dicMilkTea[id] = new()
        {
            id = id, name = "GM_Milk", introContent = "GM_MilkDesc", rankIndex = Player.ChaGrade, formulationIDs = cards, imgName = imageName, illustrateReward = 10,
        };
        milkTeaProParser.dataList[slot] = new() { id = id, characterID = guest, needForNum = cups, isAnyMaterial = cups > 0 ? 1 : 0 };
        OnSave();
    }
}
