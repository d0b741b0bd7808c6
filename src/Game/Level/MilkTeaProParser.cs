namespace Zoqa.Level;

/// <summary>
/// Converts the orders of a level to the texts in which they are saved: "1001_0_0_1101/1001_1005" is an order for drink 1001 from
/// guest 1005 with two delivered ingredients.
/// </summary>
public sealed class MilkTeaProParser(List<string> dataStr) : StrDataParser<int, MilkTeaProData>(dataStr)
{
    public override void ReadDataInfos()
    {
        dataList.Clear();
        foreach (var parts in dataStr.Select(static text => text.Split('_')).Where(static parts => parts.Length >= 3))
        {
            var order = new MilkTeaProData
            {
                id = parts[0].ToInt(), isAnyMaterial = parts[1].ToInt(), needForNum = parts[2].ToInt(), characterID = parts.At(4).ToInt(),
            };
            if (parts.At(3) is { Length: > 0 } delivered)
                order.comFormulationIDs.AddRange(delivered.ToInts('/'));
            dataList.Add(order);
        }
    }

    public override void SaveDataInfos()
    {
        dataStr.Clear();
        foreach (var order in dataList)
        {
            stringBuilder.Clear().Append($"{order.id}_{order.isAnyMaterial}_{order.needForNum}_").AppendJoin('/', order.comFormulationIDs);
            if (order.characterID > 0)
                stringBuilder.Append('_').Append(order.characterID);
            dataStr.Add(stringBuilder.ToString());
        }
    }
}
