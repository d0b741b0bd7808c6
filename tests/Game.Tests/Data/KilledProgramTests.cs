/*
 * Checks that a record survives when the program dies while saving. Each round runs the assembly
 * of SavedCounter as a separate process on the test's data folder, kills it after a random time
 * and loads what is on disk. The folder is kept between rounds, so each process continues from the
 * record of the killed one.
 */
using System.Diagnostics;
using Zoqa.Engine;

namespace Zoqa.Tests.Data;

public sealed class KilledProgramTests : SavedDataTest
{
    [Fact]
    public void A_program_killed_at_any_moment_loses_at_most_the_change_it_was_saving()
    {
        var random = new Random(7);
        for (var round = 0; round < 30; round++)
        {
            var saved = KillAfter(random.Next(40));

            var loaded = new SavedCounter();
            loaded.OnInit();

            // The kill can fall between saving and reporting: with 7 reported, 7 or 8 may be on
            // disk.
            Assert.InRange(loaded.data.count, saved, saved + 1);
            Assert.All(loaded.data.copies, copy => Assert.Equal(loaded.data.count, copy));
        }
        Assert.Empty(Directory.GetFiles(GamePath.MineGameDataPath, "*.bad-*"));
    }

    /// <returns>The last count that the program reported as saved.</returns>
    static int KillAfter(int milliseconds)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(SavedCounter).Assembly.Location, Platform.UserFolder])
        {
            RedirectStandardOutput = true,
        })!;
        // Waiting for the first line ensures that the process has started and saved once before
        // the time runs.
        var first = program.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        program.Kill();
        // ReadLine removed the line break, so it is added again. The last element is then empty or
        // a cut line, and the one before it is the last complete count.
        var lines = (first + "\n" + program.StandardOutput.ReadToEnd()).Split('\n');
        program.WaitForExit();
        // The kill may cut the last line short.
        return int.Parse(lines[^2]);
    }
}
