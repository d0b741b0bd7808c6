using Zoqa.Engine;

namespace Zoqa.Tests;

/// <summary>Gives every test an empty folder for the player's data.</summary>
public abstract class SavedDataTest : IDisposable
{
    readonly string before = Platform.UserFolder;

    protected SavedDataTest()
    {
        Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;
        Restart();
    }

    public virtual void Dispose()
    {
        SaveQueue.Forget();
        Directory.Delete(Platform.UserFolder, true);
        Platform.UserFolder = before;
        UserDataPrefs.Reset();
        GamePath.ReshMineGameDataPath("");
    }

    /// <summary>As if the program had ended and begun anew.</summary>
    protected static void Restart()
    {
        SaveQueue.Recover();
        UserDataPrefs.Reset();
        UserDataPrefs.OnInit();
        DataManagerPool.Instance.autoRegister = false;
        DataManagerPool.Instance.OnInit();
    }
}
