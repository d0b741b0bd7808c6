/*
 * Redirects the game's user folder to a new temporary directory for each test and puts the former
 * one back afterwards; Restart resets the preferences and initialises the data managers again, as
 * at a new start.
 */
namespace Zoqa.Tests.Data;

/// <summary>Gives every test an empty folder for the player's data.</summary>
public abstract class SavedDataTest : IDisposable
{
    /// <summary>
    /// Read before the constructor body replaces the folder.
    /// </summary>
    readonly string before = GamePath.UserFolder;

    protected SavedDataTest()
    {
        GamePath.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;
        Restart();
    }

    public virtual void Dispose()
    {
        Directory.Delete(GamePath.UserFolder, true);
        GamePath.UserFolder = before;
        UserDataPrefs.Reset();
        GamePath.ReshMineGameDataPath("");
        DataManagerPool.Server = null;
    }

    protected static void Restart()
    {
        UserDataPrefs.Reset();
        UserDataPrefs.OnInit();
        DataManagerPool.Instance.autoRegister = false;
        DataManagerPool.Instance.OnInit();
    }
}
