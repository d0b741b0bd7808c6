namespace Zoqa.Board;

/// <summary>
/// Converts the slots of a level to the texts in which they are saved: "1_1001/1001/1002" is an open slot with three cards.
/// </summary>
public sealed class BoxStateParser(List<string> dataStr) : StrDataParser<int, BoxStateData>(dataStr)
{
    public override void ReadDataInfos()
    {
        dataList.Clear();
        foreach (var text in dataStr)
        {
            var parts = text.Split('_');
            dataList.Add(parts.Length > 1 && parts[1] != ""
                ? new() { isUnlock = parts[0].IsOn(), cardIDs = [.. parts[1].ToInts('/')] }
                : new() { isUnlock = parts[0].IsOn() });
        }
    }

    public override void SaveDataInfos()
    {
        dataStr.Clear();
        foreach (var slot in dataList)
            dataStr.Add(stringBuilder.Clear().Append(slot.isUnlock ? "1_" : "0_").AppendJoin('/', slot.cardIDs).ToString());
    }
}
