/*
 * Runs the endless counter of SavedCounter in processes of their own, kills them at random moments
 * and checks that the next run finds what was saved. Several series run at once, each with its own
 * folder and a seeded Random. Within a series, saved carries the last complete number over to the
 * next run.
 */
using System.Diagnostics;

namespace Zoqa.Framework.Tests.Data;

public sealed class KilledProgramTests
{
    const int Players = 6, KillsEach = 5, MaxRunMilliseconds = 40;

    [Fact]
    public Task Killed_program_loses_at_most_the_last_change() =>
        Task.WhenAll(Enumerable.Range(0, Players).Select(player => KillRepeatedly(new Random(player))));

    /// <summary>Kills the program several times. Each run must find what the previous one has saved.</summary>
    static async Task KillRepeatedly(Random random)
    {
        var folder = Directory.CreateTempSubdirectory("zoqa").FullName;
        var saved = 0;
        for (var kill = 0; kill <= KillsEach; kill++)
        {
            using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(SavedCounter).Assembly.Location, folder])
            {
                RedirectStandardOutput = true,
            })!;
            var found = await program.StandardOutput.ReadLineAsync();
            // A number is printed only after it was saved, so a kill may fall between the two:
            // after a printed 7 the next run finds 7 or 8. The -1 for records that differ is out
            // of range.
            Assert.InRange(int.Parse(found!), saved, saved + 1);

            // This second line appears after the first save of the run, so each kill comes after
            // at least one save.
            var first = await program.StandardOutput.ReadLineAsync();
            await Task.Delay(random.Next(MaxRunMilliseconds));
            program.Kill();
            var lines = (first + "\n" + await program.StandardOutput.ReadToEndAsync()).Split('\n');
            await program.WaitForExitAsync();
            // The kill may cut the last line short.
            saved = int.Parse(lines[^2]);
        }
        Assert.Empty(Directory.GetFiles(folder, "*.bad-*", SearchOption.AllDirectories));
        Directory.Delete(folder, true);
    }
}
