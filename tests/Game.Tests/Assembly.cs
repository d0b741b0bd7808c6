using System.Runtime.CompilerServices;
using Zoqa.Engine;

// One world lives at a time: tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

static class TestRun
{
    static readonly string folder = Path.Combine(Path.GetTempPath(), "zoqa-tests-" + Guid.NewGuid().ToString("N"));

    /// <summary>No test touches what the person at this machine has played, and none leaves anything behind.</summary>
    [ModuleInitializer]
    internal static void UseOwnFolder()
    {
        Platform.UserFolder = folder;
        AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, true);
        };
    }
}
