using System.Runtime.CompilerServices;
using Zoqa.Engine;

// One world lives at a time: tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

static class TestRun
{
    /// <summary>No test touches what the person at this machine has played.</summary>
    [ModuleInitializer]
    internal static void UseOwnFolder() => Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa-tests").FullName;
}
