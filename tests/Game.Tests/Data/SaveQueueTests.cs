/*
 * Tests saving through the queue, which the constructor switches on. Each test saves a counter,
 * restarts, and reads the record back through a new model.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Data;

public sealed class SaveQueueTests : SavedDataTest
{
    public SaveQueueTests() => SaveQueue.IsOn = true;

    [Fact]
    public void Records_are_written_beside_the_frames_and_read_back_as_they_were_last()
    {
        var counter = DataManagerPool.Instance.AddModel(new SavedCounter(), true);
        for (var count = 1; count <= 50; count++)
        {
            counter.Set(count);
            counter.OnSave();
        }

        Restart();
        Assert.Equal(50, DataManagerPool.Instance.AddModel(new SavedCounter(), true).Count);
    }

    [Fact]
    public void What_could_not_be_written_is_written_by_the_next_save()
    {
        var counter = DataManagerPool.Instance.AddModel(new SavedCounter(), true);
        counter.Set(1);
        // A folder with the name of the record's file makes writing fail.
        var inTheWay = Directory.CreateDirectory($"{GamePath.MineGameDataPath}{counter.DataKey}.txt");
        counter.OnSave();
        // Flush forces the attempt while the folder is still in the way. Without it, the write
        // might come after the deletion and succeed.
        SaveQueue.Flush();
        inTheWay.Delete();

        new World().Step(0);
        counter.OnSave();

        Restart();
        Assert.Equal(1, DataManagerPool.Instance.AddModel(new SavedCounter(), true).Count);
    }
}
