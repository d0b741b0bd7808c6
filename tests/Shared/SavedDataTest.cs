using Zoqa.Engine;

namespace Zoqa.Tests;

/// <summary>Base of tests that save data: each test has an empty data folder.</summary>
public abstract class SavedDataTest : IDisposable
{
    readonly string folderBefore = Platform.UserFolder;

    protected SavedDataTest()
    {
        Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;
        Restart();
    }

    public virtual void Dispose()
    {
        SaveQueue.Discard();
        Directory.Delete(Platform.UserFolder, true);
        Platform.UserFolder = folderBefore;
        UserDataPrefs.Reset();
        GamePath.ReshMineGameDataPath("");
    }

    /// <summary>Loads the saved data again, as after a restart of the program.</summary>
    protected static void Restart()
    {
        SaveQueue.Recover();
        UserDataPrefs.Reset();
        UserDataPrefs.OnInit();
        DataManagerPool.Instance.autoRegister = false;
        DataManagerPool.Instance.OnInit();
    }
}
