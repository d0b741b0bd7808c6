using System.Runtime.CompilerServices;
using Zoqa.Engine;

// Tests cannot run in parallel, because there is only one World at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

static class TestRun
{
    const string RamDisk = "/dev/shm";

    /// <summary>
    /// Gives the tests a temporary data folder, so that they never touch the developer's own saved data. The folder is on a
    /// RAM disk if there is one, because the tests save thousands of times.
    /// </summary>
    [ModuleInitializer]
    internal static void UseOwnFolder()
    {
        // Programs that a test starts inherit the variable, and use the same folder.
        var variable = OperatingSystem.IsWindows() ? "TMP" : "TMPDIR";
        var around = Environment.GetEnvironmentVariable(variable) ?? (Directory.Exists(RamDisk) ? RamDisk : Path.GetTempPath());
        var folder = Path.Combine(around, "zoqa-tests-" + Guid.NewGuid().ToString("N"));
        Directory.CreateDirectory(folder);
        Environment.SetEnvironmentVariable(variable, folder);
        Platform.UserFolder = folder;
        Platform.TimeZone = TimeZoneInfo.Utc;
        AtomicFile.FlushToDisk = false;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
    }
}
