/*
 * Provides a record that shows whether it was saved whole: one number and many copies of it.
 * CountForEver saves rising counts until its process is killed.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Data;

public sealed class CounterData
{
    public int count;
    public List<int> copies = [];
}

/// <summary>A record whose parts must always agree.</summary>
public sealed class SavedCounter : DataManager<CounterData>
{
    /// <summary>
    /// The many copies make the file large, so a kill is more likely to hit the writing.
    /// </summary>
    const int Copies = 20_000;

    protected override bool IsCompressed => false;

    public void Set(int count) => data = new() { count = count, copies = [.. Enumerable.Repeat(count, Copies)] };

    /// <summary>Writes a line for every count that was saved.</summary>
    public static void CountForEver(string folder)
    {
        Platform.UserFolder = folder;
        var counter = new SavedCounter();
        counter.OnInit();
        for (var count = counter.data.count + 1; ; count++)
        {
            counter.Set(count);
            counter.OnSave();
            // Reported only after OnSave has returned, so the output does not run ahead of the
            // saves.
            Console.WriteLine(count);
        }
    }
}
