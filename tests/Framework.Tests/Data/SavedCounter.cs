using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Data;

/// <summary>A record that repeats one number many times, so that a file that is only partly written is noticed.</summary>
public class SavedCounter : DataManagerBase
{
    const int Copies = 20_000;

    string record = RecordOf(0);

    public int Count => int.Parse(record.Split(' ')[0]);

    public void Set(int count) => record = RecordOf(count);

    /// <summary>
    /// Counts up in two records until the program is killed. Prints the saved number first, or -1 if the records differ, and then
    /// each number that has been saved.
    /// </summary>
    public static void CountForEver(string folder)
    {
        Platform.UserFolder = folder;
        SaveQueue.Recover();
        var (counter, second) = (new SavedCounter(), new SecondCounter());
        counter.OnInit();
        second.OnInit();
        for (var count = second.Count == counter.Count ? counter.Count : -1; ; count++)
        {
            Console.WriteLine(count);
            counter.Set(count + 1);
            second.Set(count + 1);
            counter.OnSave();
            second.OnSave();
            SaveQueue.Flush();
        }
    }

    public override void OnInit() => UpdataData();

    public override void OnSave() => SaveLocalData(record);

    public override void OnRelease()
    {
    }

    public override bool UpdateDataCallBack(string text)
    {
        record = text == "" ? RecordOf(0) : text;
        return record == RecordOf(Count);
    }

    static string RecordOf(int count) => string.Join(' ', Enumerable.Repeat(count, Copies));
}

public sealed class SecondCounter : SavedCounter;
