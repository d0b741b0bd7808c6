namespace Zoqa.Level;

// Developer commands that change the orders.
public sealed partial class LevelControl
{
    const int FirstTestDrink = 1_000_000;

    int gmMilkTeaCounter;

    /// <summary>Replaces the order of a seat by one for a made-up drink that is in no table.</summary>
    /// <param name="cups">The number of ingredients if any will do; 0 to use <paramref name="cards"/> as the recipe.</param>
    public void RandomOrderInfo_GM(int slot, int guest, string imageName, int cups, int[] cards)
    {
        var id = FirstTestDrink + gmMilkTeaCounter++;
        Tables.dicMilkTea[id] = new()
        {
            id = id,
            name = "GM_Milk",
            introContent = "GM_MilkDesc",
            rankIndex = Player.ChaGrade,
            formulationIDs = cards,
            imgName = imageName,
            illustrateReward = 10,
        };
        milkTeaProParser.dataList[slot] = new() { id = id, characterID = guest, needForNum = cups, isAnyMaterial = cups > 0 ? 1 : 0 };
        OnSave();
    }
}
