using System.Runtime.CompilerServices;
using Zoqa.Engine;

// One world lives at a time: tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

static class TestRun
{
    const string Memory = "/dev/shm";

    /// <summary>
    /// No test touches what the person at this machine has played, and none leaves anything behind. They save thousands
    /// of times, and would wait for the disk most of their time.
    /// </summary>
    [ModuleInitializer]
    internal static void UseOwnFolder()
    {
        // Programs that a test starts find the variable set, and stay in here.
        var variable = OperatingSystem.IsWindows() ? "TMP" : "TMPDIR";
        var around = Environment.GetEnvironmentVariable(variable) ?? (Directory.Exists(Memory) ? Memory : Path.GetTempPath());
        var folder = Path.Combine(around, "zoqa-tests-" + Guid.NewGuid().ToString("N"));
        Directory.CreateDirectory(folder);
        Environment.SetEnvironmentVariable(variable, folder);
        Platform.UserFolder = folder;
        Platform.TimeZone = TimeZoneInfo.Utc;
        AtomicFile.OutlastsPowerCuts = false;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
    }
}
