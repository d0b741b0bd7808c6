/*
 * Tests that only one copy of the program at a time can hold a folder. Claim returns an owner to
 * be disposed, or null if another copy keeps the folder, in which case that copy is notified.
 */
namespace Zoqa.Engine.Tests;

public sealed class SingleInstanceTests
{
    [Fact]
    public void Second_copy_calls_the_first_and_can_only_run_after_it()
    {
        var folder = Directory.CreateTempSubdirectory("zoqa").FullName;
        var world = new World();
        var calls = 0;
        using (var first = SingleInstance.Claim(folder))
        {
            first!.OnSecondStart(() => calls++);

            Assert.Null(SingleInstance.Claim(folder));
            // The notice needs some time and arrives while the world steps, so the world is
            // stepped until then, for at most five seconds.
            Assert.True(SpinWait.SpinUntil(() =>
            {
                world.Step(0);
                return calls == 1;
            }, 5000));
            using var elsewhere = SingleInstance.Claim(folder + "/other");
            Assert.NotNull(elsewhere);
        }

        SingleInstance.Claim(folder)!.Dispose();
        // Claim has created this folder itself, and other users must not be able to read it.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.None, File.GetUnixFileMode(folder + "/other") & (UnixFileMode.GroupRead | UnixFileMode.OtherRead));
        Directory.Delete(folder, true);
    }

    [Fact]
    public async Task New_copy_waits_until_a_closing_one_has_saved()
    {
        var folder = Directory.CreateTempSubdirectory("zoqa").FullName;
        var closing = SingleInstance.Claim(folder)!;
        var end = Task.Run(async () =>
        {
            await Task.Delay(200);
            closing.Dispose();
        });

        // Claim has to block for about 200 milliseconds here instead of giving up with null.
        using (var next = SingleInstance.Claim(folder))
            Assert.NotNull(next);
        await end;
        Directory.Delete(folder, true);
    }
}
